namespace Orvel;

/// <summary>A condition that gives a star, and how far it is met.</summary>
public sealed class BattleStarStatus(string cond, int compare, string text, bool percent_req)
{
    public string cond = cond;

    /// <summary>One of <see cref="StarCompare"/>.</summary>
    public int compare = compare;

    /// <summary>The text for players, in which "#REQ#" stands for the requirement.</summary>
    public string text = text;

    /// <summary>Whether the requirement is a percentage, which tables give in hundredths of a percent.</summary>
    public bool percent_req = percent_req;

    /// <summary>The condition is met now.</summary>
    public bool succ;

    /// <summary>
    /// The condition can no longer be met in this battle, since more time has passed or more hits were taken than it
    /// allows.
    /// </summary>
    public bool IsLost => !succ && compare == StarCompare.AtMost;

    /// <summary>The value that is compared with <see cref="req"/>.</summary>
    public int cur;

    /// <summary>The value that is asked for.</summary>
    public int req;

    /// <summary>
    /// How far the condition is met. For a condition on HP, the fraction of the HP that is left; for a count,
    /// <see cref="cur"/> divided by <see cref="req"/>, which can exceed 1. If the count has an upper limit, that is how
    /// much of the limit is used up.
    /// </summary>
    public float prog;

    /// <summary><see cref="req"/> as it is shown; a percentage with its "%".</summary>
    public string numbertext = "";

    /// <summary><see cref="text"/> with its requirement filled in; a percentage gets its "%".</summary>
    public string Describe() => text.Replace("#REQ#", percent_req ? $"{req}%" : $"{req}").Replace("#STAT#", numbertext);

    public BattleStarStatus Clone() => (BattleStarStatus)MemberwiseClone();
}
