namespace Vorn;

public sealed partial class Engine
{
    /// <summary>The live animators and clip players; all are <see cref="IPosed"/>.</summary>
    internal readonly LiveList<Component> Players = new();
    internal readonly LiveList<Particles> Systems = new();
    uint seeds;

    /// <summary>
    /// A seed for a particle system that has none of its own. Each new engine gives the same sequence of seeds.
    /// </summary>
    internal uint NextSeed() => ++seeds * 2654435769u | 1;

    partial void Animate(float delta)
    {
        Players.Tidy();
        for (int i = 0, count = Players.Count; i < count; i++)
        {
            if (Players[i] is not { } player)
                continue;

            try
            {
                ((IPosed)player).Animate(delta);
            }
            catch (Exception e)
            {
                Report.Failure(e, player);
            }
        }
    }

    partial void MoveParticles(float delta)
    {
        Systems.Tidy();
        for (int i = 0, count = Systems.Count; i < count; i++)
            Systems[i]?.Advance(delta);
    }
}
