/*
 * Starts the real first chapter with a player who exists only in memory. Build spawns the game's
 * framework and audio prefabs and adds a StageBegin, whose first step calls Begin. Begin then
 * works in a fixed order: network off, resources and scripts, tables, user, skill assignment,
 * chapter. Later steps read what earlier ones stored, so they can't be swapped freely. From then
 * on StageBegin gives the hero an AI whenever he is alive without one.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The first stage of the story as the game plays it, scripts and all, without a login before it. The hero fights by
/// himself.
/// </summary>
static class StageScene
{
    const int Wraps = 10501;
    const int StoryCategory = 1;

    public static void Build()
    {
        Node.Spawn(ContentFiles.Load<Node>("Prefab/GameFramework"));
        Node.Spawn(ContentFiles.Load<Node>("Prefab/PubAudioPlayer"));
        LogMgr.nLogOutType = LogMgr.LOGTARG_CONSOLE;
        // Comes after the framework, because Begin relies on managers and on a current client and
        // user that must exist by the first step of this component.
        new Node("Begin").Add<StageBegin>();
    }

    /// <summary>
    /// Does what the login would have done, with a player who is made up here, and starts the first chapter.
    /// </summary>
    internal static void Begin()
    {
        GameContext.mNetworkManager = null;
        GameContext.mNetPackSessionMgr = null; // there is no server to answer requests
        LoginLoad.InitBaseBundleRes();
        LoginLoad.LoadTranslation();
        LoginLoad.LoadScript();
        // Fills the server's config tables from files in the content folder, one buffer per type,
        // before anything below looks up a scene or a chapter.
        foreach (var (type, table) in StandIn.Tables.Load(Path.Combine(Files.Content, "standin")).Files)
            ServerConfigMgr.Instance.SetConfigFromBuffer(type, table);
        SceneConfMgr.Instance.CachePVEChapterDetail();
        // This table takes another way: it is parsed from the text of the client's SceneNPC table
        // rather than read from the files above.
        SceneNpcConf.Instance.SetConfig(
            ServerConfigSpecial.ParseSceneNPCConf(ConfTableMgr.Instance.GetConfigText("SceneNPC")!)
        );

        UserSelf user = UserSelf.Cur!;
        // The user's Id of 7 returns as Pid in the item and the role; change them together.
        user.SetUser(
            new()
            {
                Id = 7,
                Name = Google.Protobuf.ByteString.CopyFromUtf8("阿燧"),
                Item =
                {
                    new Entity.Item
                    {
                        Id = 1,
                        Pid = 7,
                        Idx = Wraps,
                        Num = 1,
                    },
                },
                Role =
                {
                    new Entity.Role
                    {
                        Id = 2,
                        Pid = 7,
                        Cls = Cast.Flint,
                        Attr =
                        {
                            new Entity.Attr { Type = Codes.ATTR_UPGRADE_LEVEL, Lvl = 1 },
                            new Entity.Attr
                            {
                                Type = Codes.ATTR_TOTAL,
                                Lvl = 1,
                                Item =
                                {
                                    new Entity.AttrItem { Type = Codes.ATTR_HP, Val = 1000 },
                                    new Entity.AttrItem { Type = Codes.ATTR_ATK, Val = 100 },
                                },
                            },
                        },
                        Variable =
                        {
                            new Entity.Variable
                            {
                                // Val32 holds the same Idx as the item above, so another item must
                                // be entered in both places.
                                Idx = Codes.VARIABLE_SEGMENT_ITEM_ARMED + 1,
                                Val32 = Wraps,
                                Val64 = 1,
                            },
                        },
                    },
                },
            }
        );
        // Needs the user with his role in place, as the default assignment is worked out from him.
        PlayerHeroSkillAssignUtils.ApplyHeroSkillAssignToUser(
            user,
            PlayerHeroSkillAssignUtils.DefaultInitialRoleSkillAssign(user, StoryCategory)
        );
        // Comes last, since the chapter starts with the user, the assignment and the tables as
        // they are now.
        Client.Cur!.mChapterRun.FreshStartChapter(SceneConfMgr.Instance.GetChapterBySerial(StoryCategory, 1));
    }
}
