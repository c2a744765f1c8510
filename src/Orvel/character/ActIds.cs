namespace Orvel;

/// <summary>
/// The acts that the code itself asks for. An act's number begins with the number of its <see cref="ePlayerState"/>. If
/// a character's groups lack the act, the state's first act plays (state × 10).
/// </summary>
public static class ActIds
{
    /// <summary>A state's number, multiplied by this, gives its first act.</summary>
    internal const int ActsPerState = 10;

    public const int Stand = 100;
    public const int Walk = 110;
    public const int Run = 120;

    /// <summary>Comes into the scene.</summary>
    public const int Born = 150;

    /// <summary>Reappears near the player's hero after getting stuck.</summary>
    public const int Reappear = 154;

    /// <summary>Is put down after being carried.</summary>
    public const int PutDown = 171;

    /// <summary>The acts from here to <see cref="LastSummon"/> are meant for heroes who are called to help.</summary>
    public const int FirstSummon = 240;
    public const int LastSummon = 249;

    /// <summary>Staggers under a hit. The hurt levels 0 to 9 have the acts 300 to 309.</summary>
    public const int Hurt = 300;

    /// <summary>Is launched by a hit.</summary>
    public const int HurtFly = 310;

    /// <summary>Falls when a <see cref="PlayerGrab2"/> that held it is interrupted.</summary>
    public const int DroppedFromHold = 311;

    /// <summary>Is hit while it lies.</summary>
    public const int HurtLie = 320;

    /// <summary>Dies in the air or lying.</summary>
    public const int Die = 330;

    /// <summary>Is killed by a hit; only for bosses and the player's own hero.</summary>
    public const int DieAsBoss = 331;

    /// <summary>
    /// Dies of a staggering hit. The act is picked at random, from here to <see cref="LastDieVariant"/>. Bosses and the
    /// player's own hero play <see cref="DieAsBoss"/> instead.
    /// </summary>
    public const int FirstDieVariant = 332;
    public const int LastDieVariant = 335;

    /// <summary>Dies on its feet.</summary>
    public const int DieStanding = 334;

    /// <summary>Is killed by <see cref="Battle.InstantKill"/>, not by a hit; only for NPCs.</summary>
    public const int DieForced = 3302;

    /// <summary>
    /// Dies at the end of the state <see cref="ePlayerState.hurtfly"/> or <see cref="ePlayerState.hurtlie"/>, or with a
    /// <see cref="PlayerDieEffect"/>.
    /// </summary>
    public const int DieInPlace = 3322;

    /// <summary>Is carried by another character.</summary>
    public const int Carried = 351;
}
