namespace Orvel;

/// <summary>The three stars of a battle, with those that were earned before.</summary>
public sealed class BattleResultStar
{
    public bool bOld0;
    public bool bOld1;
    public bool bOld2;
    public BattleStarStatus? bss0;
    public BattleStarStatus? bss1;
    public BattleStarStatus? bss2;

    public bool bStar0 => bss0 is { succ: true };
    public bool bStar1 => bss1 is { succ: true };
    public bool bStar2 => bss2 is { succ: true };

    public int TotalStarCount() => int.PopCount(MergedStarBits());

    public int MergedStarBits() => (bOld0 || bStar0 ? 1 : 0) | (bOld1 || bStar1 ? 2 : 0) | (bOld2 || bStar2 ? 4 : 0);
}
