using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Keeps a knob under the finger that drags it, inside its pad.</summary>
sealed class PadKnob : Component, IPointerDrag
{
    public Node Knob = null!;

    public void OnDrag(PointerEvent e)
    {
        Vector3 at = Node.PointToLocal(e.HitWorld);
        if (e.Hit == null)
            return;

        var way = new Vector2(at.X, at.Y);
        Knob.LocalPosition = new Vector3(Num.Unit(way) * Math.Min(way.Length(), 110), 0);
    }

    public void OnEndDrag(PointerEvent e) => Knob.LocalPosition = default;
}
