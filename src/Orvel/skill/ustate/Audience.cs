namespace Orvel;

/// <summary>On which characters something is shown: the values of the attributes "HideFromOther".</summary>
enum Audience
{
    All,

    /// <summary>Only on the hero that the player steers.</summary>
    OwnHero,

    /// <summary>On all but that hero.</summary>
    Others,

    /// <summary>On that hero and its team.</summary>
    OwnTeam,
}
