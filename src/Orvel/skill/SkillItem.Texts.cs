namespace Orvel;

// The texts that screens show about a skill.
public partial class SkillItem
{
    public float GetSkillDamageAdd() => skattr?.damadd ?? 0;

    /// <summary>The description up to its first "|", with the numbers put in.</summary>
    public string GetDescWithDamage()
    {
        if (skdetail_base is not { } row)
            return "";

        string damage = $"{Math.Floor(GameUtils.Digits(skattr?.damrate ?? 0) * 100):F0}%";
        if (GetSkillDamageAdd() > 0)
            damage += $"+{Math.Floor(GameUtils.Digits(GetSkillDamageAdd())):F0}";
        return row
            .desc.Split('|')[0]
            .Replace("#dam#", damage)
            .Replace("#cd#", $"{GameUtils.Digits(row.cd_timeout)}")
            .Replace("#v1#", row.sActUstateNum1)
            .Replace("#v2#", row.sActUstateNum2);
    }

    /// <summary>
    /// The first bonus in the attributes as a text, in percent and in points for that role: "12.50%(30)".
    /// </summary>
    public string GetValuePercentDesc(GameRole grole, GameAttr gattr)
    {
        if (gattr.GetAttrElemList() is not [var first, ..])
            return "";

        GameAttr? total = grole.MainAttr;
        int whole = first.t switch
        {
            ATTR_ATKADDR => total?.atk ?? 0,
            ATTR_DEFADDR => total?.def ?? 0,
            ATTR_HPADDR => total?.hp ?? 0,
            _ => 0,
        };
        decimal percent = first.v / 100m;
        return $"{percent:f2}%({Math.Floor(percent * whole / 100):F0})";
    }
}
