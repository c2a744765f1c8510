/*
 * Turns the bytes of one server table into its protobuf message and hands that to the singleton
 * that holds tables of this type. Apply calls it for tables from a download or the cache, and for
 * those the server sends during play. Nothing is caught here: Apply takes an
 * InvalidProtocolBufferException as an unreadable table and only logs other failures. Parsing
 * comes before the hand-over in each case, so bytes that cannot be parsed leave the holder with
 * what it had.
 */
namespace Orvel;

public sealed partial class ServerConfigMgr
{
    /// <summary>Passes a table on to its holder. Types that the client does not use are ignored.</summary>
    static void Dispatch(int type, byte[] table)
    {
        // There is no default case, so an unknown type returns normally: Apply reports success,
        // and the table keeps its cache file and is not counted as missing. Zero bytes are a valid
        // protobuf message with default fields, so for a known type an empty table is handed over
        // too.
        switch (type)
        {
            case CFG_ROLE_ATTR:
                NPCRoleConf.Instance.SetRoleAttr(Config.RoleAttr.Parser.ParseFrom(table));
                break;
            case CFG_ROLE_ATTR_CALC:
                NPCRoleConf.Instance.SetRoleAttrCalc(Config.RoleAttrCalc.Parser.ParseFrom(table));
                break;
            case CFG_SCENE_ATTR:
                SceneConfMgr.Instance.mSceneAttrConf = Config.SceneAttr.Parser.ParseFrom(table);
                break;
            case CFG_SCENE_BASE:
                SceneConfMgr.Instance.mSceneBaseConf = Config.SceneBase.Parser.ParseFrom(table);
                break;
            case CFG_WORD_FILTER:
                WordFilterMgr.Instance.mConf = Config.WordFilter.Parser.ParseFrom(table);
                break;
            case CFG_EVENT_BASE:
                EventBaseConf.Instance.mEventBase = Config.EventBase.Parser.ParseFrom(table);
                break;
            case CFG_EVENT_TIMER:
                SysTimerConf.Instance.SetSysTimerConf(Config.EventTimer.Parser.ParseFrom(table));
                break;
            case CFG_ATTR_GROUP:
                ItemAttrConf.Instance.SetConfig(Config.AttrGroup.Parser.ParseFrom(table));
                break;
            case CFG_ATTR_COMBAT:
                AttrCombatConf.Instance.SetConfig(Config.AttrCombat.Parser.ParseFrom(table));
                break;
            case CFG_ITEM_BASE:
                ItemBaseConf.Instance.SetConf(Config.ItemBase.Parser.ParseFrom(table));
                break;
            case CFG_ITEM_GROUP:
                ItemGroupConf.Instance.SetGroupConf(Config.ItemGroup.Parser.ParseFrom(table));
                break;
            case CFG_ITEM_MAP:
                ItemMapConf.Instance.SetConfig(Config.ItemMap.Parser.ParseFrom(table));
                break;
            case CFG_ITEM_MALL:
                ShopMgr.Instance.AddShopItemList(ShopItemList.ParsePB(Config.ItemMall.Parser.ParseFrom(table)));
                break;
            case CFG_ITEM_TRANSFORM:
                ItemTransformConf.Instance.SetConfig(Config.ItemTransform.Parser.ParseFrom(table));
                break;
            case CFG_QUEST_BASE:
                QuestConfMgr.Instance.mQuestBaseConf = Config.QuestBase.Parser.ParseFrom(table);
                break;
            case CFG_UPGRADE_BASE:
                ItemUpgradeConf.Instance.SetConfig(Config.UpgradeBase.Parser.ParseFrom(table));
                // RoleExpConf is set up from the ItemUpgradeConf holder, not from the message, so
                // SetConfig must have run first. Each new upgrade table repeats both steps.
                RoleExpConf.Instance.InitExpConf(ItemUpgradeConf.Instance);
                break;
            case CFG_VARIABLE_BASE:
                VariableConf.Instance.mVariableBase = Config.VariableBase.Parser.ParseFrom(table);
                break;
            case CFG_LP_LEVEL:
                ItemLevelPoint.Instance.SetConfig(Config.LPLevel.Parser.ParseFrom(table));
                break;
        }
    }
}
