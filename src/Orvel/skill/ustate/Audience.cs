namespace Orvel;

/// <summary>On which characters something is shown or hidden, as in the attribute "hidefromother".</summary>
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
