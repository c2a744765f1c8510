namespace Vorn;

/// <summary>
/// Leaves out a click that begins before the player can have seen what his last one did: what came up under his finger,
/// and what the game had to ask for.
/// </summary>
sealed class ClickSense(CanvasWorld world)
{
    /// <summary>Seconds in which nobody sees a change and answers it with a press.</summary>
    const float Glance = 0.4f;

    /// <summary>Who presses again as close as this, in units of the screen, has not aimed anew.</summary>
    const float SamePlace = 40;

    /// <summary>Seconds for which the place of a press is watched.</summary>
    const float Watched = 3;

    /// <summary>Looks at the place of the last press.</summary>
    readonly PointerEvent eye = new();
    float pressedAt = float.NegativeInfinity;
    Node? pressed;
    Node? there;
    float changedAt = float.NegativeInfinity;

    Func<bool>? isOpen;
    Node? asker;
    LayoutGroup? list;
    float answeredAt = float.NegativeInfinity;

    /// <summary>The one that is being told of its click.</summary>
    internal Node? Clicked;

    /// <summary>A press that does something: who hears of its click; null when that would come too soon.</summary>
    internal Node? Takes(Vector2 at, Node? hit)
    {
        if (!IsSeen(at, hit))
            return null;

        eye.Position = at;
        pressedAt = Clock.Real;
        pressed = there = TargetOf(hit);
        return pressed;
    }

    internal bool IsSeen(Vector2 at, Node? hit)
    {
        Watch();
        var target = TargetOf(hit);
        if (target is null)
            return true;
        if (target == asker && isOpen is not null)
            return false;
        // Its neighbours in a list may have moved up.
        if (IsFresh(answeredAt) && (target == asker || (list is not null && target.Above<LayoutGroup>() == list)))
            return false;
        return target == pressed || !IsFresh(changedAt) || Vector2.Distance(at, eye.Position) > SamePlace;
    }

    /// <summary>Once a frame, before the pointers: notes when something has changed.</summary>
    internal void Watch()
    {
        if (isOpen is not null && !isOpen())
        {
            isOpen = null;
            answeredAt = Clock.Real;
        }
        if (Clock.Real > pressedAt + Watched)
            return;

        world.Hit(eye);
        var now = TargetOf(eye.Hit);
        if (now == there)
            return;

        there = now;
        changedAt = Clock.Real;
    }

    /// <summary>The player himself moves what lies under his finger.</summary>
    internal void Forget() => pressedAt = changedAt = float.NegativeInfinity;

    internal void Await(Func<bool> isOpen)
    {
        if (Clicked is null)
            return;

        this.isOpen = isOpen;
        asker = Clicked;
        list = Clicked.Above<LayoutGroup>();
    }

    static Node? TargetOf(Node? hit) => PointerRouter.Nearest<IPointerClick>(hit);

    static bool IsFresh(float since) => Clock.Real < since + Glance;
}
