/*
 * Calculates the attributes of a line-up's main role and writes one row per needed attribute, then
 * tells the script node. Show does the writing and the telling, both for the calculated list and
 * for the empty one that ShowNullAttr passes when there is no hero.
 */
namespace Orvel;

/// <summary>Shows the attributes of the first hero of a line-up.</summary>
public sealed class UIHeroAssignAttrList : Component
{
    /// <summary>An attribute, its value and its gain.</summary>
    public record struct AttrAddElem(int tp, int v, int vadd);

    public UIList? lstAttr;
    public UILuaNode? nodeExtra;

    public void ShowAttrForHeroAssign(ModeHeroSkillAssignQueryResult? qHero)
    {
        if (qHero?.GetMainRole(0) is not { } hero)
        {
            ShowNullAttr();
            return;
        }
        try
        {
            var attr = PlayerUtils.CalculateAttrByHeroAssign(qHero, hero);
            var needed = attr.attrTotal.GetAttrNeedElemList();
            // The total only decides which attributes get a row; the value shown comes from
            // attrMainRoleSolo, and the gain is 0.
            Show(needed.ConvertAll(e => new AttrAddElem(e.t, attr.attrMainRoleSolo.GetAttrByType(e.t), 0)));
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
    }

    public void ShowNullAttr() => Show([]);

    void Show(List<AttrAddElem> elements)
    {
        lstAttr.Rows(elements.Count);
        for (int i = 0; i < lstAttr?.ActiveCount; i++)
        {
            var (type, value, gain) = elements[i];
            lstAttr.At(i)!.Node.Get<UIGameAttrLine>()?.ShowAttrAddValue(type, value, gain);
        }
        nodeExtra?.OnEvent("OnShowAttrList");
    }
}
