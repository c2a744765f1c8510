/*
 * Forwards each property to the instance that a configuration class gives out, so that scripts
 * reach the configuration through one class. Nothing is stored here: every read asks the
 * configuration class again, and a script sees whatever instance that class returns at that
 * moment. The properties do not depend on one another and need no order of calls in this class.
 * Scripts use the property names, so renaming one here also means changing the scripts that read
 * it.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Gives scripts the holders of configuration by name.</summary>
[Script("ScriptInterface.ConfigMgrInterface")]
public static class ConfigMgrInterface
{
    /// <summary>
    /// Its type is ConfigMgr; the other properties here carry the name of their type.
    /// </summary>
    public static ConfigMgr ConfigBaseMgr => ConfigMgr.Instance;
    /// <summary>
    /// Property and type share a name. C# lets ConfAMgr.Instance mean the static member of the type
    /// here, so the getter does not call itself.
    /// </summary>
    public static ConfAMgr ConfAMgr => ConfAMgr.Instance;
    public static ConfChMgr ConfChMgr => ConfChMgr.Instance;
    public static ConfTableMgr ConfTableMgr => ConfTableMgr.Instance;
    public static ServerConfigMgr ServerConfigMgr => ServerConfigMgr.Instance;

    public static RoleExpConf RoleExpConf => RoleExpConf.Instance;
    /// <summary>
    /// RoleBaseConfig hands out its instance through a method, so the parentheses are needed here,
    /// unlike for RoleExpConf above.
    /// </summary>
    public static RoleBaseConfig RoleBaseConfig => RoleBaseConfig.Instance();
    public static SceneConfMgr SceneConfMgr => SceneConfMgr.Instance;
    public static SceneNpcConf SceneNpcConf => SceneNpcConf.Instance;
    /// <summary>
    /// The accessor is a method spelled Instatnce, while SceneLoadLevelConf below has one of that
    /// spelling that is read without parentheses. Each name must match what its class declares.
    /// </summary>
    public static SceneTempLineupConf SceneTempLineupConf => SceneTempLineupConf.Instatnce();
    public static SceneEventConf SceneEventConf => SceneEventConf.Instance;
    public static SceneLoadLevelConf SceneLoadLevelConf => SceneLoadLevelConf.Instatnce;
    public static VariableConf VariableConf => VariableConf.Instance;
    public static SysTimerConf SysTimerConf => SysTimerConf.Instance;
    public static EventBaseConf EventBaseConf => EventBaseConf.Instance;
    public static ResCodeConf ResCodeConf => ResCodeConf.Instance;
    public static EncounterConfMgr EncounterConfMgr => EncounterConfMgr.Instance;

    public static PlayerActConfMgr PlayerActConfMgr => PlayerActConfMgr.Instance;
    public static AttrCombatConf AttrCombatConf => AttrCombatConf.Instance;
    public static SkillConfMgr SkillConfMgr => SkillConfMgr.Instance;
    public static UstateConfigMgr UstateConfigMgr => UstateConfigMgr.Instance;
    public static TechDeviceConf TechDeviceConf => TechDeviceConf.Instatnce();
    public static BattleItemConfigMgr BattleItemConfigMgr => BattleItemConfigMgr.Instance;
    public static BattleUsableItemConfigMgr BattleUsableItemConfigMgr => BattleUsableItemConfigMgr.Instance;
    public static BattleGainConfigMgr BattleGainConfigMgr => BattleGainConfigMgr.Instance;
    public static NPCRoleConf NPCRoleConf => NPCRoleConf.Instance;
    public static NPCDialogConf NPCDialogConf => NPCDialogConf.Instance;

    public static ItemBaseConf ItemBaseConf => ItemBaseConf.Instance;
    public static ItemMapConf ItemMapConf => ItemMapConf.Instance;
    public static ItemTransformConf ItemTransformConf => ItemTransformConf.Instance;
    public static ItemGroupConf ItemGroupConf => ItemGroupConf.Instance;
    public static ItemUpgradeConf ItemUpgradeConf => ItemUpgradeConf.Instance;
    public static ItemAttrConf ItemAttrConf => ItemAttrConf.Instance;
    public static ItemLevelPoint ItemLevelPoint => ItemLevelPoint.Instance;
    public static ItemTriggerConf ItemTriggerConf => ItemTriggerConf.Instance;
    public static QuestConfMgr QuestConfMgr => QuestConfMgr.Instance;
    public static GuideTextAndAudioConfig GuideTextAndAudioConfig => GuideTextAndAudioConfig.Instance();

    public static SDKTrackConfig SDKTrackConfig => SDKTrackConfig.Instance;
    public static VipConfig VipConfig => VipConfig.Instance;
    public static ShopMgr ShopMgr => ShopMgr.Instance;
    public static PlatformConf PlatformConf => PlatformConf.Instance;
    public static GachaRateConf GachaRateConf => GachaRateConf.Instatnce;
    public static GachaContentConf GachaContentConf => GachaContentConf.Instatnce;
}
