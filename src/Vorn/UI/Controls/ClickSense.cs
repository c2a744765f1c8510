namespace Vorn;

/// <summary>
/// Ignores a click that begins before the player can have seen what his last clicks did: what came up under his
/// fingers, and the answer to what the game had to ask for.
/// </summary>
sealed class ClickSense(CanvasWorld world)
{
    /// <summary>Where a pointer has pressed last.</summary>
    sealed class Place
    {
        /// <summary>Has the pointer's id and the position of the press, to find what is there now.</summary>
        internal readonly PointerEvent Eye = new();
        internal Node? Pressed;
        internal Node? There;
        internal bool IsWatched;
        internal float Since;
        internal float LookedAt;
        internal float ChangedAt = float.NegativeInfinity;
    }

    /// <summary>What a click has asked for.</summary>
    sealed class Question(Node asker, Func<bool> isOpen)
    {
        internal readonly Node Asker = asker;
        internal readonly LayoutGroup? List = asker.Above<LayoutGroup>();
        internal readonly Func<bool> IsOpen = isOpen;
        internal float? AnsweredAt;
    }

    /// <summary>Seconds after a change within which no player can have seen it and pressed in answer.</summary>
    const float Glance = 0.4f;

    /// <summary>A press this close to the last one, in units of the screen, was not aimed again.</summary>
    const float SamePlace = 40;

    /// <summary>Seconds between two looks at a place. Each asks all canvases what lies there.</summary>
    const float BetweenLooks = 0.1f;

    /// <summary>
    /// Seconds for which the position of a press is watched. They begin again while a question is open.
    /// </summary>
    const float Watched = 3;

    readonly List<Place> places = [];

    /// <summary>Those that are open, or whose answer nobody can have seen yet.</summary>
    readonly List<Question> questions = [];

    /// <summary>The node whose click is being handled. Null if there is none.</summary>
    internal Node? Clicked;

    /// <summary>
    /// Returns the node that is to get the click of this press. Null if there is none, or if the click would come too
    /// soon.
    /// </summary>
    internal Node? Takes(PointerEvent press)
    {
        if (!IsSeen(press.Position, press.Hit))
            return null;

        var place = PlaceOf(press.Id);
        place.Eye.Position = press.Position;
        place.Pressed = place.There = TargetOf(press.Hit);
        place.Since = place.LookedAt = Clock.Real;
        place.IsWatched = true;
        return place.Pressed;
    }

    internal bool IsSeen(Vector2 at, Node? hit)
    {
        Watch(isPress: true);
        var target = TargetOf(hit);
        if (target is null)
            return true;
        if (Awaits(target))
            return false;

        // The neighbours in a list may have moved up.
        for (int i = 0; i < questions.Count; i++)
            if (questions[i] is { AnsweredAt: not null, List: { } list } && target.Above<LayoutGroup>() == list)
                return false;
        for (int i = 0; i < places.Count; i++)
        {
            var place = places[i];
            bool isNear = Vector2.Distance(at, place.Eye.Position) <= SamePlace;
            if (isNear && target != place.Pressed && IsFresh(place.ChangedAt))
                return false;
        }
        return true;
    }

    /// <summary>Whether the button has asked for something, and the player cannot have seen the answer.</summary>
    internal bool Awaits(Node button)
    {
        for (int i = 0; i < questions.Count; i++)
            if (questions[i].Asker == button)
                return true;
        return false;
    }

    /// <summary>
    /// Notes which questions are answered, and what has changed where a pointer has pressed. Called once a frame,
    /// before the pointers, and also at each press.
    /// </summary>
    internal void Watch(bool isPress = false)
    {
        for (int i = questions.Count - 1; i >= 0; i--)
            Follow(questions[i]);
        for (int i = 0; i < places.Count; i++)
            if (places[i].IsWatched && (isPress || Clock.Real >= places[i].LookedAt + BetweenLooks))
                Look(places[i]);
    }

    void Follow(Question question)
    {
        if (question.AnsweredAt is { } since)
        {
            if (!IsFresh(since))
                questions.Remove(question);
            return;
        }

        bool isOpen = false;
        try
        {
            isOpen = question.IsOpen();
        }
        catch (Exception e)
        {
            Report.Failure(e, nameof(Canvas.ClickAwaits));
        }
        if (!isOpen)
            question.AnsweredAt = Clock.Real;
    }

    void Look(Place place)
    {
        place.LookedAt = Clock.Real;
        if (questions.Count > 0)
            place.Since = Clock.Real;
        place.IsWatched = Clock.Real <= place.Since + Watched; // one more look after a frame that took longer
        world.Hit(place.Eye);
        var now = TargetOf(place.Eye.Hit);
        if (now == place.There)
            return;

        place.There = now;
        place.ChangedAt = Clock.Real;
    }

    /// <summary>Stops watching where this pointer has pressed: the player himself now moves what is there.</summary>
    internal void Forget(int pointer)
    {
        var place = PlaceOf(pointer);
        place.IsWatched = false;
        place.ChangedAt = float.NegativeInfinity;
    }

    internal void Await(Func<bool> isOpen)
    {
        if (Clicked is not null)
            questions.Add(new(Clicked, isOpen));
    }

    /// <inheritdoc cref="Canvas.ResetClicks"/>
    internal void Renew(Node part)
    {
        for (int i = questions.Count - 1; i >= 0; i--)
            if (PointerRouter.IsInside(questions[i].Asker, part))
                questions.RemoveAt(i);
        for (int i = 0; i < places.Count; i++)
            if (PointerRouter.IsInside(places[i].Pressed, part))
            {
                places[i].Pressed = null;
                places[i].ChangedAt = Clock.Real;
            }
    }

    Place PlaceOf(int pointer)
    {
        for (int i = 0; i < places.Count; i++)
            if (places[i].Eye.Id == pointer)
                return places[i];
        var made = new Place();
        made.Eye.Id = pointer;
        places.Add(made);
        return made;
    }

    static Node? TargetOf(Node? hit) => PointerRouter.Nearest<IPointerClick>(hit);

    static bool IsFresh(float since) => Clock.Real < since + Glance;
}
