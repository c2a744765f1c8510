namespace Orvel;

/// <summary>A condition that gives a star, and how far it is met.</summary>
public sealed class BattleStarStatus(string cond, int compare, string text, bool percent_req)
{
    public string cond = cond;

    /// <summary>0 a plain flag, 1 at least, 2 at most, 3 at least in percent.</summary>
    public int compare = compare;

    /// <summary>"#REQ#" stands for the requirement.</summary>
    public string text = text;

    /// <summary>The requirement comes in hundredths of a percent.</summary>
    public bool percent_req = percent_req;
    public bool succ;
    public int cur;
    public int req;
    public float prog;
    public string numbertext = "";

    public BattleStarStatus Clone() => (BattleStarStatus)MemberwiseClone();
}
