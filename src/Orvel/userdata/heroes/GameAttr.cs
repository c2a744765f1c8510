/*
 * Wraps one attribute record and offers reads and arithmetic on its list of typed entries. Reads
 * by type go through Find, and a missing entry counts as 0. AddAttrV, AddBy, SubBy and MultiplyBy
 * end in Add, which changes an entry in place or appends one, and clamps results to the int range.
 * No value is cached, so a change to the record shows in the next read, also through another node
 * that holds the same record.
 */
using System.Text;

namespace Orvel;

/// <summary>One dimension of a user, role or item, such as its level, with the attributes that belong to it.</summary>
public sealed partial class GameAttr(Entity.Attr src) : DataTreeNode
{
    /// <summary>
    /// Held by reference, not copied: the setters and the arithmetic write into the very record
    /// that was passed in.
    /// </summary>
    public Entity.Attr src = src;

    /// <summary>The row of the attribute table, if a script has put it here.</summary>
    public AttrGroupRow? conf;

    public static GameAttr ParsePB(Entity.Attr record) => new(record);

    /// <summary>
    /// The record starts without entries, so each attribute reads 0 until one is set or added.
    /// </summary>
    public static GameAttr CreateTempAttr(int tp, int lvl) => new(new() { Type = tp, Lvl = lvl });

    public static GameAttr NewZeroAttr() => CreateTempAttr(0, 0);

    public int type => src.Type;
    public int idx => src.Idx;
    public int combat => src.Combat;
    public int lvl
    {
        get => src.Lvl;
        set => src.Lvl = value;
    }

    public int hp => GetAttrByType(ATTR_HP);
    public int atk => GetAttrByType(ATTR_ATK);
    public int def => GetAttrByType(ATTR_DEF);

    // Rates are in units of 1/10000.
    public int crir => GetAttrByType(ATTR_CRIR);
    public int crirres => GetAttrByType(ATTR_CRIRES);
    public int criv => GetAttrByType(ATTR_CRIV);
    public int crivres => GetAttrByType(ATTR_CRIVRES);
    public int desr => GetAttrByType(ATTR_DESR);
    public int desres => GetAttrByType(ATTR_DESRES);
    public int desv => GetAttrByType(ATTR_DESV);
    public int damaddr => GetAttrByType(ATTR_DAMADDR);
    public int damresist => GetAttrByType(ATTR_DAMRESIST);
    public int atkdev => GetAttrByType(ATTR_ATKDEV);
    public int damelema => GetAttrByType(ATTR_ELEMDAM_A);
    public int damelemb => GetAttrByType(ATTR_ELEMDAM_B);
    public int damelemc => GetAttrByType(ATTR_ELEMDAM_C);
    public int damelemd => GetAttrByType(ATTR_ELEMDAM_D);
    public int dameleme => GetAttrByType(ATTR_ELEMDAM_E);
    public int reselema => GetAttrByType(ATTR_ELEMRES_A);
    public int reselemb => GetAttrByType(ATTR_ELEMRES_B);
    public int reselemc => GetAttrByType(ATTR_ELEMRES_C);
    public int reselemd => GetAttrByType(ATTR_ELEMRES_D);
    public int reseleme => GetAttrByType(ATTR_ELEMRES_E);

    public int GetAttrByType(int tp) => Find(tp)?.Val ?? 0;

    public int GetAttrPercentByType(int tp) => Find(tp)?.Percent ?? 0;

    /// <summary>
    /// Here i is a position in the entry list, not a type. The unsigned comparison turns a negative
    /// i into a huge number, so it gives 0 just like an i past the end.
    /// </summary>
    public int GetRandomTriggerAttr(int i) => (uint)i < (uint)src.Item.Count ? src.Item[i].Type : 0;

    /// <summary>
    /// Overwrites both numbers of the entry, where AddAttrV would sum them.
    /// </summary>
    public void SetAttrV(int t, int v, int perc)
    {
        if (Find(t) is { } item)
        {
            item.Val = v;
            item.Percent = perc;
        }
        else
            src.Item.Add(
                new Entity.AttrItem
                {
                    Type = t,
                    Val = v,
                    Percent = perc,
                }
            );
    }

    public void AddAttrV(int t, int v, int perc) => Add(t, v, perc);

    public void AddBy(GameAttr? attrOther)
    {
        // With a null attrOther the count is null and the comparison false, so the loop does not
        // run.
        for (int i = 0; i < attrOther?.src.Item.Count; i++)
            Add(attrOther.src.Item[i].Type, attrOther.src.Item[i].Val, attrOther.src.Item[i].Percent);
        if (attrOther != null)
            src.Combat = int.CreateSaturating((long)src.Combat + attrOther.combat);
    }

    public void SubBy(GameAttr? attrOther)
    {
        // Widened to long before the minus, because the lowest int has no positive counterpart and
        // would stay negative. A type missing here is appended with the negated value: subtracting
        // 50 from nothing leaves -50.
        for (int i = 0; i < attrOther?.src.Item.Count; i++)
            Add(attrOther.src.Item[i].Type, -(long)attrOther.src.Item[i].Val, -(long)attrOther.src.Item[i].Percent);
        if (attrOther != null)
            src.Combat = int.CreateSaturating((long)src.Combat - attrOther.combat);
    }

    /// <summary>
    /// Adds the other's values, multiplied by percent. The combat power is not added: it becomes the other's,
    /// multiplied by 1 + percent.
    /// </summary>
    public void MultiplyBy(GameAttr? attrOther, float percent)
    {
        // A part of 0.5 adds 100 for a value of 200, and 3 for a value of 7, as the fraction is
        // cut off. A combat power of 1000 in the other makes this one 1500, whatever it was
        // before. The entry's own Percent is added unscaled.
        decimal part = GameUtils.Digits(percent);
        for (int i = 0; i < attrOther?.src.Item.Count; i++)
            Add(
                attrOther.src.Item[i].Type,
                long.CreateSaturating(attrOther.src.Item[i].Val * part),
                attrOther.src.Item[i].Percent
            );
        if (attrOther != null)
            src.Combat = int.CreateSaturating((part + 1) * attrOther.combat);
    }

    void Add(int t, long v, long perc)
    {
        if (Find(t) is { } item)
        {
            // The sum is formed in long and then clamped, so 2147483000 + 1000 gives 2147483647
            // rather than a negative number. An entry that reaches 0 stays in the list.
            item.Val = int.CreateSaturating(item.Val + v);
            item.Percent = int.CreateSaturating(item.Percent + perc);
        }
        else
            src.Item.Add(
                new Entity.AttrItem
                {
                    Type = t,
                    Val = int.CreateSaturating(v),
                    Percent = int.CreateSaturating(perc),
                }
            );
    }

    /// <summary>
    /// The first entry of a type wins; later duplicates are neither read nor changed through here.
    /// The entry returned is the live one, which SetAttrV and Add rely on to write into it.
    /// </summary>
    Entity.AttrItem? Find(int tp)
    {
        for (int i = 0; i < src.Item.Count; i++)
            if (src.Item[i].Type == tp)
                return src.Item[i];
        return null;
    }

    /// <summary>
    /// Afterwards both nodes share one record. This node keeps its conf, and a node of another kind
    /// is ignored.
    /// </summary>
    public override void _UpdateSelf(DataTreeNode other)
    {
        if (other is GameAttr attr)
            src = attr.src;
    }

    /// <summary>
    /// The record is copied so that arithmetic on the clone leaves this one alone; the table row is
    /// shared.
    /// </summary>
    public override DataTreeNode Clone() => new GameAttr(src.Clone()) { conf = conf };

    public override long GetNodeID() => src.Id;

    public override int GetNodeType() => OBJECT_ATTR;

    public override int GetNodeIdx() => src.Idx;

    public override long GetParentID() => src.Pid;

    public override int GetNodeStatus() => src.Status;

    public override string ToString()
    {
        var text = new StringBuilder(
            $"Attr {type},lv={lvl},idx={idx},exp={src.Exp}, dep={src.Dep}, "
                + $"combat={combat}, Status={src.Status}, EndTime={src.Endtime};"
        );
        // Only entries above 0 appear, sorted by type and without ATTR_COMBATP, so the text can
        // show fewer entries than the record holds.
        foreach (var element in GetAttrElemList())
            text.Append($"[{element.t}={element.v}, {element.per}]");
        return text.ToString();
    }
}
