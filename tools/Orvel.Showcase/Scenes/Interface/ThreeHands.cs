/*
 * Plays scripted touches beside the real mouse. Each late step refills one shared frame with the
 * mouse state and the fingers that are down, then hands it to Input.Feed. Pad, Button and List
 * must be set before the first late step.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Three fingers: one circles on the pad, one taps the button, one pushes the list. The mouse stays the player's.
/// </summary>
sealed class ThreeHands : Component
{
    public Node Pad = null!;
    public Node Button = null!;
    public Node List = null!;

    readonly InputFrame frame = new();
    readonly Node[] dots = new Node[3];

    protected override void OnCreated()
    {
        for (int i = 0; i < dots.Length; i++)
        {
            Image dot = Ui.Disc(Node.Parent!, 0, 0, 64, Palette.Bone with { A = 0.5f }, Palette.Vermilion);
            // The dot lies right under its finger, so it would otherwise cover the target.
            dot.TakesPointer = false;
            dots[i] = dot.Node;
        }
    }

    protected override void OnLateStep()
    {
        float t = Clock.Now;
        frame.Clear();
        frame.Mouse = Input.Mouse;
        frame.Wheel = Input.Wheel;
        frame.Left = Input.MouseHeld(0);
        frame.Right = Input.MouseHeld(1);
        frame.Middle = Input.MouseHeld(2);
        Touch(0, true, Pad, new Vector2(MathF.Cos(t * 3), MathF.Sin(t * 3)) * 95);
        Touch(1, t % 1 < 0.4f, Button, new Vector2(60, -40));
        float push = t % 4;
        // While push runs from 0.3 to 1.3 the finger moves from y = -300 to y = 150, then lifts
        // until the next round of four.
        Touch(2, push is > 0.3f and < 1.3f, List, new Vector2(120, -300 + 450 * (push - 0.3f)));
        Input.Feed(frame);
    }

    void Touch(int id, bool down, Node on, Vector2 offset)
    {
        dots[id].Active = down;
        if (!down)
            return;

        dots[id].Position = on.PointToWorld(new Vector3(offset, 0));
        Vector3 at = Node.Above<Canvas>()!.Camera!.ToScreen(dots[id].Position);
        frame.Fingers.Add(new Finger { Id = id, Position = new Vector2(at.X, at.Y) });
    }
}
