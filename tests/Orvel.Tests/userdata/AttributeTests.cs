/*
 * Builds attribute records with Attr, runs them through sums, lists, texts and conversions for
 * fighters and heroes, and compares the results with fixed numbers. Text turns a list into one
 * string, so a comparison covers order, values and percents at once. The last test works on the
 * user's own list instead and counts what its listener hears.
 */
namespace Orvel.Tests;

/// <summary>Arithmetic and lists of attribute records.</summary>
public class AttributeTests : KnownUser
{
    static GameAttr Attr(params (int Type, int Val, int Percent)[] items)
    {
        // Combat is 100 in each record, which is where the 200, 150 and 105 below come from.
        var record = new Entity.Attr
        {
            Type = ATTR_TOTAL,
            Lvl = 3,
            Combat = 100,
        };
        foreach (var (type, val, percent) in items)
            record.Item.Add(
                new Entity.AttrItem
                {
                    Type = type,
                    Val = val,
                    Percent = percent,
                }
            );
        return new(record);
    }

    static string Text(IEnumerable<ItemAttrElement> elements) =>
        string.Join(' ', elements.Select(element => $"{element.t}={element.v},{element.per}"));

    [Fact]
    public void Attribute_records_add_up_cancel_out_and_are_multiplied()
    {
        var sum = Attr((ATTR_HP, 50, 1));
        sum.AddBy(Attr((ATTR_HP, 50, 0), (ATTR_ATK, 7, 2)));
        Assert.Equal(100, sum.hp);
        Assert.Equal(7, sum.atk);
        Assert.Equal(2, sum.GetAttrPercentByType(ATTR_ATK));
        Assert.Equal(200, sum.combat);
        // Taking away an equal clone leaves entries of zero: the plain list drops them, the list
        // over a range of types still has them.
        sum.SubBy((GameAttr)sum.Clone());
        Assert.Equal(
            ("", "10001=0,0 10002=0,0", 0),
            (Text(sum.GetAttrElemList()), Text(sum.GetAttrElemListRange(10000, 10100)), sum.combat)
        );
        var half = GameAttr.NewZeroAttr();
        // Half of 5 comes out as 2 while the percent stays 9. Combat becomes 100 * 1.5 = 150, and
        // the second call sets it to 100 * 1.05 = 105 instead of adding to it.
        half.MultiplyBy(Attr((ATTR_HP, 5, 9)), 0.5f);
        Assert.Equal((2, 9, 150), (half.hp, half.GetAttrPercentByType(ATTR_HP), half.combat));
        half.MultiplyBy(Attr(), 0.05f);
        Assert.Equal(105, half.combat);
        // A sum beyond the int range stays at int.MaxValue and does not wrap.
        sum.SetAttrV(ATTR_HP, int.MaxValue, 0);
        sum.AddAttrV(ATTR_HP, 1, 0);
        Assert.Equal(int.MaxValue, sum.hp);
    }

    [Fact]
    public void Attribute_lists_for_screens_omit_rates_or_apply_them()
    {
        var attr = Attr(
            (ATTR_COMBATP, 9, 0),
            (ATTR_ATKADDR, 2500, 0),
            (ATTR_ATK, 2_000_000, 0),
            (ATTR_HP, 500, 3),
            (ATTR_DEF, 0, 0),
            (0, 1, 42)
        );
        Assert.Equal("10001=500,3 10002=2000000,0 10012=2500,0", Text(attr.GetAttrElemList()));
        Assert.Equal("10002=2000000,0 10001=500,3", Text(attr.GetAttrElemListCutRate()));
        // The rate 2500 means 2500 / 10000, so 2,000,000 grows by a quarter. The product 2,000,000
        // * 2500 does not fit an int, which a change to this calculation has to allow for.
        Assert.Equal("10001=500,3 10002=2500000,0", Text(attr.GetAttrElemListByAddRate()));
        Assert.Equal(
            ("10002=2000000,0 10001=500,3", "", 42),
            (Text(attr.GetAttrNeedElemList()), Text(attr.GetJewerAttrNeedElemList()), attr.GetAttrNoneRate())
        );
    }

    [Fact]
    public void An_attribute_is_written_with_its_name_and_a_rate_in_percent()
    {
        Assert.Equal(
            ("+生命 500", "12.34%", ""),
            (
                new ItemAttrElement(ATTR_HP, 500).FormatString(null),
                new ItemAttrElement(ATTR_DAMADDR, 1234).FormatValue(),
                new ItemAttrElement(ATTR_COMBATP, 1).FormatString("")
            )
        );
    }

    [Fact]
    public void A_fighter_takes_rates_as_fractions_and_has_at_least_1_HP()
    {
        // The level is the argument 7, not the 3 of the record. The record has no hp, which comes
        // out as 1, as it does for null.
        var fighter = RoleBattleAttr.FromGameAttr(Attr((ATTR_CRIR, 500, 0), (ATTR_ATK, 30, 0)), 7);
        Assert.Equal(7, fighter.lvl);
        Assert.Equal(1, fighter.hp);
        Assert.Equal(30, fighter.atk);
        Assert.Equal(500 * 0.0001f, fighter.crir);
        Assert.Equal(100, fighter.combat);
        Assert.Equal((7, 1), (RoleBattleAttr.FromGameAttr(null, 7).lvl, RoleBattleAttr.FromGameAttr(null, 7).hp));
    }

    [Fact]
    public void A_hero_takes_over_the_attributes_of_an_NPC()
    {
        var enemy = RoleBattleAttr.FromNPCRoleAttrRef(new() { Hp = 80, Crir = 0.5f }, 2);
        var role = new GameRole();
        Assert.Equal("", role.ToString());
        // The hero gets values of its own: hp arrives, crir is 0 there, and the enemy keeps its
        // 0.5.
        role.SetMainAttr(enemy);
        Assert.Equal(2, role.RoleLvl);
        Assert.Equal(80, role.MainAttr!.hp);
        Assert.Equal(0, role.MainAttr.crir);
        Assert.Equal(0.5f, enemy.crir);
    }

    [Fact]
    public void An_attribute_list_keeps_one_record_of_each_type_and_reports_equal_ones_too()
    {
        int told = 0;
        self.mAttr.AddListener(new Ear(() => told++));
        Push(
            new Entity.Attr
            {
                Id = 1,
                Pid = 7,
                Type = 5,
                Lvl = 1,
            },
            new Entity.Attr
            {
                Id = 1,
                Pid = 7,
                Type = 5,
                Lvl = 1,
            }
        );
        self.mAttr.SetLvl(5, 8);
        // The 2 is read after SetLvl, so it covers both pushed records and that change together.
        Assert.Equal((2, 1, 8), (told, self.mAttr.Count, self.mAttr.GetLvl(5)));
    }

    sealed class Ear(Action hear) : GameAttrList.Listener
    {
        public void OnAttrEvent(GameAttrList.AttrUpdateEvent ev) => hear();
    }
}
