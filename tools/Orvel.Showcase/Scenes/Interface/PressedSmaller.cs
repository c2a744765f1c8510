using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Makes a button a little smaller while it is pressed.</summary>
sealed class PressedSmaller : Component, IPointerDown, IPointerUp
{
    public void OnPointerDown(PointerEvent e) => Node.LocalScale = new Vector3(0.94f);

    public void OnPointerUp(PointerEvent e) => Node.LocalScale = Vector3.One;
}
