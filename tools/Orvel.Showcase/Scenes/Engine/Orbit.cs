using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Leads its node round in a rising and falling loop.</summary>
sealed class Orbit : Component
{
    protected override void OnStep()
    {
        float t = Clock.Now * 3.2f;
        Node.LocalPosition = new Vector3(MathF.Cos(t) * 2.3f, 1.5f + MathF.Sin(t * 2) * 0.55f, MathF.Sin(t) * 0.9f);
    }
}
