namespace Orvel;

/// <summary>All conditions that can give a star. Scripts may answer in its place.</summary>
public sealed partial class BattleStar : Singleton<BattleStar>
{
    public BattleStarStatus? GetStatus(string name, string sreq, bool bFillText, bool bClone) => null;
    public BattleStarStatus? GetBrief(string name, string req) => null;
    public void FillNumbers(BattleStarStatus bs, bool bFillText) { }
    public void FillBrief(BattleStarStatus bs) { }
    public BattleStarStatus? GetStatusNoBattle(string name) => null;
}
