/*
 * Holds the tunables as static fields, each with its default as initialiser. A Setting mark names
 * the XML element and attribute from which LoadConf, in the other part of the class, may replace
 * the value; unmarked fields change only when code or scripts assign them. The static constructor
 * runs after the initialisers and before the first use of the class, so it can record the defaults
 * before LoadConf changes anything. The callback that it registers with StaticState puts them
 * back.
 */
using System.Reflection;

namespace Orvel;

/// <summary>
/// The client's tunables, with their defaults. The text "ClientSettings" and scripts may change them, so read them
/// where you need them. Times are in seconds.
/// </summary>
public static partial class ClientSettings
{
    /// <summary>
    /// Named flags: those of the command line, then those of the text "ClientSettings", which replace values of the
    /// same name.
    /// </summary>
    public static FunctionParamSet mFlags = new();

    /// <summary>
    /// These four read the fields of the same meaning further down, so they follow a change made by
    /// LoadConf or a script.
    /// </summary>
    public static int MaxVIP => nMaxVIP;
    public static int MaxRank => nMaxRank;
    public static int TenRaidsVIP => nTenRaidsVIP;
    public static int AtlasVIP => nAtlasVIP;

    /// <summary>
    /// With EmptyWhenMissing, an "Audio" element that lacks this attribute clears the value.
    /// Without the mark, a missing attribute keeps what the field holds.
    /// </summary>
    [Setting("Audio", "LoginMusic", EmptyWhenMissing = true)]
    public static string sLoginMusic = "";

    /// <summary>
    /// The attribute name must match the text letter by letter, so "Volome" cannot be respelled
    /// here alone. The same goes for "HitEffectBugdet" and "ItemAutoCollectEllapse" below.
    /// </summary>
    [Setting("Audio", "LoginMusicVolome")]
    public static float fLoginMusicVolume = 0.3f;

    [Setting("Audio", "LobbyMusicVolume")]
    public static float fLobbyMusicVolume = 0.3f;

    [Setting("Audio", "BattleMusicVolume")]
    public static float fBattleMusicVolume = 0.3f;

    /// <summary>
    /// Has no initialiser, so it is 0 until the text or other code sets it, unlike the three music
    /// volumes.
    /// </summary>
    [Setting("Audio", "SoundFXVolume")]
    public static float fSoundFXVolume;

    [Setting("Audio", "SoundDistanceFallOffStart")]
    public static float fSoundDistanceFallOffStart = 1;

    [Setting("Audio", "SoundDistanceFallOffEnd")]
    public static float fSoundDistanceFallOffEnd = 12;

    [Setting("Audio", "SoundFXChannelTotalVolumeLimit")]
    public static float fSoundFXChannelTotalVolumeLimit = 1;

    [Setting("Audio", "SoundFXInterruptFadeTime")]
    public static float fSoundFXInterruptFadeTime = 0.1f;

    /// <summary>
    /// An int in spite of its prefix; LoadConf goes by the type, so it reads a whole number.
    /// </summary>
    [Setting("Audio", "ChatRecMaxLen")]
    public static int fChatRecMaxLen = 20;

    [Setting("UI", "WaitBlockDelay")]
    public static float fWaitBlockDelay;

    /// <summary>
    /// The attribute holds red, green and blue only; LoadConf makes the colour opaque.
    /// </summary>
    [Setting("UI", "NotifyMsgColor")]
    public static Color clNotifyMsg = Color.White;

    [Setting("UI", "ErrorMsgColor")]
    public static Color clErrorMsg = new(1, 0, 0, 1);

    /// <summary>
    /// The text separates the entries with semicolons: "a;b" gives two.
    /// </summary>
    [Setting("UI", "lstAnchorAdaptionNarrowerDeviceModels", EmptyWhenMissing = true)]
    public static string[] arAnchorAdaptionNarrowerDeviceModels = [];

    [Setting("UI", "NameLen")]
    public static int nNameLen = 10;

    [Setting("UI", "NotchWidth")]
    public static float fNotchWidth = 100;

    /// <summary>
    /// Here the attribute is not called like the field. The text must use the attribute's name, and
    /// renaming the field does not affect it.
    /// </summary>
    [Setting("Scene", "FallGroundMargin")]
    public static float fPlayerGroundFallMargin = 0.1f;

    [Setting("Scene", "PlayerGroundFrictionDrag")]
    public static float fPlayerGroundFrictionDrag = 10;

    [Setting("Scene", "SkillInputKeepTime")]
    public static float fBattleSkillInputKeepDuration = 0.1f;

    [Setting("Scene", "HitEffectBugdet")]
    public static int nHitEffectBugdet = 20;

    [Setting("Scene", "MoveBoundsMargin")]
    public static float fMoveBoundsMargin = 0.5f;

    [Setting("Scene", "CamPushSpeed")]
    public static float fCamPushSpeed = 5;

    [Setting("Scene", "ItemDropSplit")]
    public static int nItemDropSplit = 10;

    [Setting("Scene", "ItemCollectDist")]
    public static float fItemCollectDist = 0.8f;

    [Setting("Scene", "ItemAutoCollectEllapse")]
    public static float fItemAutoCollectEllapse = 5;

    [Setting("Scene", "UstateIconCount")]
    public static int nUstateIcon = 5;

    [Setting("Scene", "UstateEffectInterval")]
    public static float fUstateEffectInterval = 0.5f;

    [Setting("Scene", "UstateAuroraInterval")]
    public static float fUstateAuroraInterval = 0.5f;

    [Setting("Scene", "CrusadeCount")]
    public static int nCrusadeCount = 10;

    [Setting("Scene", "BatiSlipRatio")]
    public static float fBatiSlipRatio = 0.5f;

    [Setting("Scene", "BatiShootSlip")]
    public static float fBatiShootSlip = 0.15f;

    [Setting("Scene", "LobbyMainRoleSyncPosTime")]
    public static float fLobbyMainRoleSyncPosTime = 1.5f;

    [Setting("Scene", "ActCollideWidth")]
    public static float fActCollideWidth = 0.8f;

    [Setting("Scene", "ActCollideMargin")]
    public static float fActCollideMargin = 0.5f;

    [Setting("Scene", "SkillMutePreInputTime")]
    public static float fSkillMutePreInputTime = 0.2f;

    [Setting("Scene", "MaxSP")]
    public static float fMaxSP = 100;

    [Setting("Scene", "AddSPByTime")]
    public static float fAddSPByTime = 5;

    [Setting("Scene", "MaxLogicalSP")]
    public static float fMaxLogicalSP = 1000;

    [Setting("Scene", "MinSkBtnDragFromCenterDist")]
    public static float fMinSkBtnDragFromCenterDist = 50;

    [Setting("Scene", "MinSkBtnDragFromDragStart")]
    public static float fMinSkBtnDragFromDragStart = 50;

    [Setting("Scene", "MinJoystickDodgeDistance")]
    public static float fMinJoystickDodgeDistance = 80;

    [Setting("Scene", "JoystickDodgeSpeed")]
    public static float fJoystickDodgeSpeed = 1000;

    [Setting("Scene", "ComboKillTimeOut")]
    public static float fComboKillTimeOut = 0.2f;

    [Setting("Scene", "MaxFuryPointNPC")]
    public static float fMaxFuryPointNPC = 50;

    [Setting("Scene", "MaxFuryPointBoss")]
    public static float fMaxFuryPointBoss = 100;

    [Setting("Scene", "BeHitAddFuryMin")]
    public static float fBeHitAddFuryMin = 5;

    [Setting("Scene", "BeHitAddFuryMax")]
    public static float fBeHitAddFuryMax = 10;

    /// <summary>
    /// Negative by default, so adding it lowers the value.
    /// </summary>
    [Setting("Scene", "FuryAddPerSec")]
    public static float fFuryAddPerSec = -3;

    [Setting("Scene", "MaxAttackBoxPerPlayer")]
    public static int nMaxAttackBoxPerPlayer = 2;

    [Setting("Scene", "NPC2NPCPushInterval")]
    public static float fNPC2NPCPushInterval = 0.5f;

    [Setting("Scene", "SceneBoundMinOffset")]
    public static float fSceneBoundMinOffset = 4;

    [Setting("Scene", "MaxFakeMoveDelta")]
    public static float fMaxFakeMoveDelta = 1;

    [Setting("Scene", "MaxFakeMove2ActDist")]
    public static float fMaxFakeMove2ActDist = 1;

    [Setting("Scene", "FakeMoveCatchUpDistThresh")]
    public static float fFakeMoveCatchUpDistThresh = 1;

    [Setting("Scene", "FakeMoveCatchUpSpeed")]
    public static float fFakeMoveCatchUpSpeed = 1.5f;

    [Setting("Scene", "BSFakeLoopTime")]
    public static float fBSFakeLoopTime = 0.1f;

    /// <summary>
    /// LoadConf reads the settings of "Protect" only if the document also has an element "Scene".
    /// </summary>
    [Setting("Protect", "MaxProtectLevel")]
    public static int nMaxProtectLevel = 10;

    [Setting("Protect", "HPRPerProtect")]
    public static float fHPRPerProtect = 0.125f;

    /// <summary>
    /// The five tables of this group have ten entries each by default, as many as nMaxProtectLevel.
    /// A text replaces a whole table, so its length then comes from the text; when you change the
    /// level limit, check the lengths too.
    /// </summary>
    [Setting("Protect", "PassiveProtect_Ground", EmptyWhenMissing = true)]
    public static float[] fPassiveProtect_Ground = [2, 4, 6, 8, 10, 12, 14, 16, 18, 20];

    [Setting("Protect", "PassiveProtect_Fly", EmptyWhenMissing = true)]
    public static float[] fPassiveProtect_Fly = [2, 4, 6, 8, 10, 12, 14, 16, 18, 20];

    /// <summary>
    /// Rises by 0.3 per entry and stays at 1 from the fourth on.
    /// </summary>
    [Setting("Protect", "PassiveProtect_ForceYDec", EmptyWhenMissing = true)]
    public static float[] fPassiveProtect_ForceYDec = [0.3f, 0.6f, 0.9f, 1, 1, 1, 1, 1, 1, 1];

    [Setting("Protect", "PassiveProtect_BounceYDec", EmptyWhenMissing = true)]
    public static float[] fPassiveProtect_BounceYDec = [1, 1, 1, 1, 1, 1, 1, 1, 1, 1];

    [Setting("Protect", "PassiveProtect_FreezeDec", EmptyWhenMissing = true)]
    public static float[] fPassiveProtect_FreezeDec = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    [Setting("Protect", "PassiveProtect10_InvincipleTime")]
    public static float fPassiveProtect10_InvincipleTime = 2;

    [Setting("Protect", "PassiveProtect_ResetTime")]
    public static float fPassiveProtect_ResetTime = 2;

    [Setting("Protect", "PassiveProtect_NPCAttackMul")]
    public static float fPassiveProtect_NPCAttackMul = 6;

    /// <summary>
    /// Frames per second: 40 leaves 25 milliseconds for a frame, and the 80 of nBattlePVPFrameRate
    /// 12.5.
    /// </summary>
    [Setting("Visual", "LoginFPS")]
    public static int nLoginFrameRate = 40;

    [Setting("Visual", "LobbyFPS")]
    public static int nLobbyFrameRate = 40;

    [Setting("Visual", "BattleFPS")]
    public static int nBattleFrameRate = 40;

    [Setting("Visual", "BattlePVPFPS")]
    public static int nBattlePVPFrameRate = 80;

    [Setting("Visual", "UIFPS")]
    public static int nUIFrameRate = 40;

    /// <summary>
    /// A number used where a bool might be expected: LoadConf parses it as an int, so the type
    /// decides how the text is read.
    /// </summary>
    [Setting("Visual", "PlayerGhost")]
    public static int nEnablePlayerGhost = 1;

    [Setting("Visual", "UstateEffectRoleScaleRef")]
    public static float fUstateEffectRoleScaleRef = 1.3f;

    [Setting("Visual", "RoleRingScaleRef")]
    public static float fRoleRingScaleRef = 0.5f;

    [Setting("Visual", "DistortStr")]
    public static float fDistortStr = 0.3f;

    [Setting("Function", "AutoLevelTimeout")]
    public static float fAutoLevelTimeout = 5;

    [Setting("Misc", "JoyStickSegments")]
    public static int nJoyStickSegments = 8;

    [Setting("Misc", "BotIdxDivide")]
    public static int nBotIdxDivide = 10000;

    /// <summary>
    /// Must stay a long for LoadConf to read it with the conversion for long values.
    /// </summary>
    [Setting("Misc", "BotIdxUpperBound")]
    public static long nBotIdxUpperBound = 100000000;

    /// <summary>
    /// Once the text has an element "Misc", leaving this attribute out sets the value to false,
    /// whatever it was before.
    /// </summary>
    [Setting("Misc", "BattleReliveWithoutBuy", EmptyWhenMissing = true)]
    public static bool bBattleReliveWithoutBuy;

    [Setting("Config", "MaxVIP")]
    public static int nMaxVIP = 15;

    [Setting("Config", "TenRaidsVIP")]
    public static int nTenRaidsVIP = 3;

    [Setting("Config", "AtlasVIP")]
    public static int nAtlasVIP = 5;

    [Setting("Config", "MaxRank")]
    public static int nMaxRank = 6;

    /// <summary>
    /// 999 seconds is more than 16 minutes, far longer than the 5 seconds of fConnectTimeout.
    /// </summary>
    [Setting("Network", "NetworkSendEventSessionWaitDisconnectTime")]
    public static float fNetworkSendEventSessionWaitDisconnectTime = 999;

    [Setting("Network", "NetworkSendEventSessionTimeoutWarningTipTime")]
    public static float fNetworkSendEventSessionTimeoutWarningTipTime = 999;

    [Setting("Network", "ConnectTimeout")]
    public static float fConnectTimeout = 5;

    /// <summary>
    /// The mark targets the backing field, because LoadConf looks at fields and not at properties.
    /// That field stays null until the first read, which then takes the address from
    /// InstallSettings and keeps it. A value that LoadConf or a script has set before is returned
    /// without that lookup.
    /// </summary>
    [field: Setting("Network", "GateURL")]
    public static string sGateURL
    {
        get => field ??= InstallSettings.Get("gate_url");
        set;
    }

    /// <summary>
    /// Filled on first read in the same way, but from its own key, so the test address does not
    /// fall back to sGateURL.
    /// </summary>
    [field: Setting("Network", "GateURLTest")]
    public static string sGateURLTest
    {
        get => field ??= InstallSettings.Get("gate_test_url");
        set;
    }

    /// <summary>
    /// The put and get addresses of the chat buffer are separate settings; changing one leaves the
    /// other as it is.
    /// </summary>
    [field: Setting("Network", "PubChatBufferPutURL")]
    public static string sPubChatBufferPutURL
    {
        get => field ??= InstallSettings.Get("chat_put_url");
        set;
    }

    [field: Setting("Network", "PubChatBufferGetURL")]
    public static string sPubChatBufferGetURL
    {
        get => field ??= InstallSettings.Get("chat_get_url");
        set;
    }

    [Setting("FrameSync", "ServerPort")]
    public static int nFrameSyncServerPort = 12012;

    [Setting("FrameSync", "FrameSyncLagRefModScale")]
    public static float fFrameSyncLagRefModScale = 0.2f;

    [Setting("FrameSync", "FrameSyncLagRefMaxSec")]
    public static float fFrameSyncLagRefMaxSec = 0.1f;

    /// <summary>
    /// The three lag values rise from 0.03 over 0.2 to 0.4 seconds; keep that order when you change
    /// one.
    /// </summary>
    [Setting("FrameSync", "LagSec0")]
    public static float fFrameSyncLagSec0 = 0.03f;

    [Setting("FrameSync", "LagSec1")]
    public static float fFrameSyncLagSec1 = 0.2f;

    [Setting("FrameSync", "LagSec2")]
    public static float fFrameSyncLagSec2 = 0.4f;

    /// <summary>
    /// At 0.02 seconds for each pack there are 50 packs a second. With one logic frame per pack, as
    /// nFrameSyncLogicFramePerFSPack has it, that is also 50 logic frames.
    /// </summary>
    [Setting("FrameSync", "SecPerFSPack")]
    public static float fFrameSyncSecPerFSPack = 0.02f;

    [Setting("FrameSync", "LogicFramePerFSPack")]
    public static int nFrameSyncLogicFramePerFSPack = 1;

    /// <summary>
    /// An interval of 0.1 seconds allows ten sends a second, one for every five packs at the
    /// default pack length.
    /// </summary>
    [Setting("FrameSync", "EventSyncMoveSendInterval")]
    public static float fEventSyncMoveSendInterval = 0.1f;

    [Setting("FrameSync", "FrameSyncMoveDestChangeRange")]
    public static float fFrameSyncMoveDestChangeRange = 0.2f;

    [Setting("FrameSync", "FrameSyncSkillStartFastTime")]
    public static float fFrameSyncSkillStartFastTime = 0.06f;

    [Setting("FrameSync", "FrameSyncSkillStartFastRate")]
    public static float fFrameSyncSkillStartFastRate = 2;

    // These are not read from the text "ClientSettings".
    public static bool bSoundEffOn;
    /// <summary>
    /// False until other code sets it, as is bSoundEffOn; the defaults recorded by the static
    /// constructor are false too.
    /// </summary>
    public static bool bMusicOn;
    public static bool bEnableNotchOnCanvas;

    /// <summary>
    /// A frame advances a battle's logic by at most this many seconds. The rest of a longer frame is dropped.
    /// </summary>
    public static float fBattleLogicUpdateMaxInterval = 0.3f;

    /// <summary>
    /// The longest step of a battle's logic, in seconds; a longer frame is cut into several steps. Characters are pushed
    /// apart once in each step, so long steps let them walk through each other.
    /// </summary>
    public static float fBattleLogicUpdateMaxIntervalPerIterate = 0.1f;
    /// <summary>
    /// With the default fMaxSP of 100 this makes five cells.
    /// </summary>
    public static float fSPPerCell = 20;
    public static float fFastTimeScale = 1.3f;
    public static float fPickableUsableItemPickTimeStart = 1;
    public static float fPickableUsableItemSkillMuteAtStart = 0.3f;
    public static float fJoystickDragTapTime = 0.2f;
    public static float fJoystickDragTapDist = 80;
    public static float fInputBlockPlayerSelfAITimeDelay = 0.5f;
    public static float fFakeMoveInputBiasDist = 0.5f;
    public static float fBSFakeLoopTimeR;
    public static float fNPCMoveTimeoutBlockedDistance = 1.2f;
    public static float fCharacterGroundMargin = 0.05f;
    public static float fCharacterGroundCheckScanDist = 0.15f;
    public static float fCharacterSimulateTimeStep = 0.05f;
    /// <summary>
    /// Negative, since it points down the Y axis; fSceneFallPlaneY lies below zero for the same
    /// reason.
    /// </summary>
    public static float fCharacterGravity = -20;
    public static float fCharacterFlyDrag = 0.3f;
    public static float fCharacterGroundFriction = 20;
    public static float fCharacterWallReboundStrDefault = 0.6f;
    public static float fCharacterWallReboundMaxY = 0.5f;
    public static float fCharacterGroundReboundMinY = 0.3f;
    public static float fCharacterFlyRotateDrag = 1;
    public static float fCharacterGroundRotateDrag = 4;
    public static float fInterCollisionPlayerScale = 1.3f;
    public static float fInterCollisionStr = 0.1f;
    public static float fSceneFallPlaneY = -50;
    public static bool bDisableBloom;
    public static bool bDisableAA;
    public static bool bDisableLightShadow;
    public static bool bForceNoSoftShadow = true;
    public static bool bDisableReflection;
    public static bool bDisableUIFPS;
    public static bool bUseUnlimitedFPS;
    public static bool bDisableDistort;
    public static int nScreenSizeReduce;
    public static int nOverallLOD;
    public static int nWeaponExpensiveStrLvlStart = 7;
    public static int nMaxEquipItemStar = 10;
    public static bool bEnableVibration = true;
    public static bool bEnableVibrationAlwayseFalse;
    public static int nLoginWaitTime = 200;

    /// <summary>The address to which payments are reported; empty if this installation has none with HTTPS.</summary>
    public static string sPayCallBack
    {
        get =>
            field ??=
                InstallSettings.Get("pay_url") is var url && url.StartsWith("https://", StringComparison.Ordinal)
                    ? url
                    : "";
        set;
    }

    static ClientSettings()
    {
        // Takes each static field of the class, private ones included, with its initial value. The
        // backing fields of the address properties are still null at this point, so a reset makes
        // their getters ask InstallSettings again. Arrays are recorded by reference: assign a new
        // array to change one, because a reset does not undo edits to its elements.
        var defaults = Array.ConvertAll(
            typeof(ClientSettings).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic),
            field => (field, field.GetValue(null))
        );
        StaticState.Register(() =>
        {
            foreach (var (field, value) in defaults)
                field.SetValue(null, value);
            // Needed after the loop, which puts back the very object that LoadConf has been adding
            // flags to; only a new set is free of them.
            mFlags = new();
        });
    }
}
