/*
 * Every 1.3 seconds, shifts its node sideways by at most 0.12 and replays the particle system that
 * each direct child must carry.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Plays the particles below its node again and again.</summary>
sealed class Blows : Component
{
    protected override void OnFirstStep() =>
        Every(
            1.3f,
            1.3f,
            () =>
            {
                Node.LocalPosition = new Vector3(MathF.Sin(Clock.Now * 5) * 0.12f, 1.05f, -0.1f);
                for (int i = 0; i < Node.ChildCount; i++)
                    Node.Child(i).Get<Particles>()!.Play();
            }
        );
}
