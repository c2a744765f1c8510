namespace Vorn;

/// <summary>
/// Ignores clicks that come too soon. The player must have had time to see what has appeared where he clicked last, and
/// the answer that the clicked button waits for. A button may also have an <see cref="IClickDelay"/> of its own.
/// </summary>
sealed class ClickSense(CanvasWorld world)
{
    /// <summary>A pointer's last press that was not ignored, and what has been at its position since.</summary>
    sealed class Place
    {
        /// <summary>The pointer's id and the position of the press. Used to find what is there now.</summary>
        internal readonly PointerEvent Eye = new();
        internal Node? Pressed;
        internal Node? There;
        internal bool IsWatched;
        internal float Since;
        internal float LookedAt;
        internal float ChangedAt = float.NegativeInfinity;
    }

    /// <summary>Something that the game waits for after a click, such as an answer of the server.</summary>
    sealed class Question(Node asker, Func<bool> isOpen)
    {
        internal readonly Node Asker = asker;
        internal readonly LayoutGroup? List = asker.Above<LayoutGroup>();
        internal readonly Func<bool> IsOpen = isOpen;
        internal float? AnsweredAt;
    }

    /// <summary>The seconds that a player needs at least to see a change and react to it.</summary>
    const float Glance = 0.4f;

    /// <summary>Presses no further apart than this, in screen units, count as presses at the same position.</summary>
    const float SamePlace = 40;

    /// <summary>
    /// Seconds between two looks at a place, if no press comes. Each look asks all canvases what lies there.
    /// </summary>
    const float BetweenLooks = 0.1f;

    /// <summary>
    /// Seconds for which the position of a press is watched. They count from the press, or from the end of the last
    /// question if that is later.
    /// </summary>
    const float Watched = 3;

    readonly List<Place> places = [];

    /// <summary>The questions that are still open, and those whose answer the player cannot have seen yet.</summary>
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
        if (Awaits(target) || target.Get<IClickDelay>() is { TakesClicks: false })
            return false;

        // The answer may have changed the list of the clicked button, so that another row is now at its position.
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

    /// <summary>
    /// Whether the game waits for something after a click on this button, or the player cannot have seen the answer
    /// yet.
    /// </summary>
    internal bool Awaits(Node button)
    {
        for (int i = 0; i < questions.Count; i++)
            if (questions[i].Asker == button)
                return true;
        return false;
    }

    /// <summary>
    /// Notes which questions are answered, and what has changed where a pointer has pressed. Called once a frame,
    /// before the pointers, and also before a press is judged.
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
        place.IsWatched = Clock.Real <= place.Since + Watched; // if the time is over, this look is the last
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
