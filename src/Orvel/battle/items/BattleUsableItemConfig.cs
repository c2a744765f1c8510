/*
 * Holds one row of the usable item table as typed fields. FromLine first copies the plain columns
 * by position, then parses the ustates and the shot from cells that hold several values each.
 * BattleUsableItemConfigMgr calls it for each row while loading and hands out the resulting
 * objects in its lookups.
 */
namespace Orvel;

/// <summary>A usable item, as its table describes it.</summary>
public sealed class BattleUsableItemConfig
{
    public int idx;
    public int group;
    public string name = "";
    public int mutex;
    public string icon = "";
    public string model = "";
    public string desc = "";
    public int quality;

    /// <summary>2 for an item that is used as soon as it is picked up.</summary>
    public int usetype;
    public int act;
    public int autoDo;
    /// <summary>
    /// Offers contain the item only while the run holds fewer than this: with 3, it can be offered
    /// at 2 held but not at 3, and with 0 it is not offered at all.
    /// </summary>
    public int maxstorage;
    public int allow_passive_mode;
    public BattleItemUstateAddConf[] arUstate = [];
    public PlayerActShootConf shoot = new();
    public string sScriptCall = "";
    public FunctionParamSet fpsScript = new();
    public string extparams = "";

    public static BattleUsableItemConfig FromLine(LocalTable.Line line)
    {
        var row = new BattleUsableItemConfig
        {
            idx = line.GetContentInt(0, 0),
            group = line.GetContentInt(1, 0),
            name = line.GetContent(2),
            mutex = line.GetContentInt(3, 0),
            icon = line.GetContent(4),
            model = line.GetContent(5),
            desc = line.GetContent(6),
            quality = line.GetContentInt(7, 0),
            usetype = line.GetContentInt(8, 0),
            act = line.GetContentInt(9, 0),
            autoDo = line.GetContentInt(10, 0),
            maxstorage = line.GetContentInt(11, 0),
            allow_passive_mode = line.GetContentInt(12, 0),
            sScriptCall = line.GetContent(15),
            fpsScript = new(line.GetContent(16)),
            extparams = line.GetContent(17),
        };
        row.ParseUstate(line.GetContentNumbers(13));
        // The cell holds named parameters, with 0 for a missing idx. When it has no text, shoot
        // keeps the values of a new PlayerActShootConf and is not null.
        if (line.GetContent(14) is { Length: > 0 } text)
        {
            var shoot = new FunctionParamSet(text);
            row.shoot.nShootID = shoot.SafeI("idx", 0);
            row.shoot.vOffset = GameUtils.ObjectToVector3(shoot.Get("offset"));
            row.shoot.vDir = GameUtils.ObjectToVector3(shoot.Get("dir"));
        }
        return row;
    }

    /// <summary>"id,duration,strength;id,duration,strength".</summary>
    public void ParseUstate(string text) => arUstate = BattleItemUstateAddConf.ParseAll(text, true);
}
