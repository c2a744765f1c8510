/*
 * Looks a module up anew at each read and keeps no reference itself. Properties with a nullable
 * type depend on the current client, the user or GameContext and give null while what they need is
 * missing; the others return the instance that the module's own class gives out. A script that
 * keeps a nullable one in a variable goes on using the old object after the client or user has
 * been replaced.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Gives scripts the client's modules by name; null for one that does not exist yet.</summary>
[Script("ScriptInterface.GameModule")]
public static class GameModule
{
    public static GameServerMgr GameServerMgr => GameServerMgr.Instance;
    public static SystemNotificationMgr SystemNotificationMgr => SystemNotificationMgr.Instance;
    public static ScriptMgr ScriptMgr => ScriptMgr.Instance;
    public static RoleNameGen RoleNameGen => RoleNameGen.Instance;
    public static SceneInput SceneInput => SceneInput.Instance;

    /// <summary>
    /// This list comes from the client and UserVarList from the user, so one can be null while the
    /// other exists.
    /// </summary>
    public static GameVariableList? SysVarList => Client.Cur?.mSysVarList;
    public static GameVariableList? UserVarList => UserSelf.Cur?.mVar;
    public static RankMgr? RankMgr => Client.Cur?.mRankMgr;
    public static BattleChapterRun? BattleChapterRun => Client.Cur?.mChapterRun;
    public static NetworkPackSessionMgr? NetworkPackSessionMgr => GameContext.mNetPackSessionMgr;
    /// <summary>
    /// The type is ServerEchoFlag; scripts know it under this other name.
    /// </summary>
    public static ServerEchoFlag ServerEchoMgr => ServerEchoFlag.Instance;

    public static FuncOpenMgr FuncOpenMgr => FuncOpenMgr.Instance;
    public static QuestNotify QuestNotify => QuestNotify.Instance;
    public static BattleFuncOpenMgr BattleFuncOpenMgr => BattleFuncOpenMgr.Instance;
    public static WordFilterMgr WordFilterMgr => WordFilterMgr.Instance;
    public static GameAudioSettings GameAudioSettings => GameAudioSettings.Instance;
    public static NPCDialogMgr NPCDialogMgr => NPCDialogMgr.Instance;
    public static AtlasCache AtlasCache => AtlasCache.Instance;

    public static EventMgr EventMgr => EventMgr.Instance;
    public static EventLogMgr EventLogMgr => EventLogMgr.Instance;
    public static ChatMgr ChatMgr => ChatMgr.Instance;
    public static GlobalServerBufferStorage GlobalServerBufferStorage => GlobalServerBufferStorage.Instance;
    public static GlobalServerUserInfo GlobalServerUserInfo => GlobalServerUserInfo.Instance;
    public static RedNotifyMgr RedNotifyMgr => RedNotifyMgr.Instance;
}
