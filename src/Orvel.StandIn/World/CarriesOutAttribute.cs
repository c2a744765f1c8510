namespace Orvel.StandIn;

/// <summary>
/// Marks a method <c>int Name(Entity.Event evt)</c> of <see cref="Player"/> as the one that carries out these events.
/// It returns the result code. When it refuses, it must not have taken anything from the player.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class CarriesOutAttribute(params int[] events) : Attribute
{
    public int[] Events { get; } = events;
}
