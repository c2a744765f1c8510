namespace Orvel.StandIn;

/// <summary>
/// Marks a method <c>int Name(Entity.Event evt)</c> of <see cref="Player"/> as the one that carries out these events.
/// It returns the result code, and changes nothing when it refuses.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class CarriesOutAttribute(params int[] events) : Attribute
{
    public int[] Events { get; } = events;
}
