using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A pressed button gives way a little.</summary>
sealed class PressedSmaller : Component, IPointerDown, IPointerUp
{
    public void OnPointerDown(PointerEvent e) => Node.LocalScale = new Vector3(0.94f);

    public void OnPointerUp(PointerEvent e) => Node.LocalScale = Vector3.One;
}
