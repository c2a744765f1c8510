namespace Vorn;

// The engine's side of a component: when its hooks run. The engine's own components override the
// internal hooks and leave the protected ones to classes derived from them.
public abstract partial class Component
{
    /// <summary>Its own set-up has begun: from here on changes of its data take effect at once.</summary>
    internal bool IsReady;

    /// <summary>OnCreated has begun.</summary>
    internal bool Created;

    /// <summary>OnEnabled has begun and OnDisabled has not.</summary>
    internal bool Enabled;
    internal bool HadFirstStep;
    internal bool WaitsForFirstStep;

    /// <summary>Its destruction is being carried out.</summary>
    bool leaving;
    bool removed;

    /// <summary>Its place in the engine's list of steps, so that leaving it needs no search; -1 for none.</summary>
    internal int StepSlot = -1;

    /// <summary>Its place in the list of late steps; -1 for none.</summary>
    internal int LateSlot = -1;

    /// <summary>Its place in the list of its part of the engine, such as animation; -1 for none.</summary>
    internal int PartSlot = -1;

    internal ComponentKind? KnownKind;
    internal ComponentKind ClassKind => KnownKind ??= ComponentKind.Of(GetType());

    /// <summary>Its copy, while its tree is being copied.</summary>
    internal Component? Twin;

    /// <summary>What it is a copy of; null for one that was added by hand.</summary>
    internal Component? Origin;

    /// <summary>Before OnCreated of any component of the same new tree.</summary>
    internal virtual void GetReady() { }

    /// <summary>Right before OnEnabled: the place to join the lists of an engine part.</summary>
    internal virtual void Join() { }

    /// <summary>Right before OnDisabled.</summary>
    internal virtual void Leave() { }

    /// <summary>
    /// Takes what it runs back to the start, and drops what code has given to it besides its data. Before
    /// <see cref="OnRenewed"/> of any component; not where there is no template to go back to.
    /// </summary>
    internal virtual void StartOver() { }

    /// <summary>Neither it nor anything above it waits for its destruction: it is drawn, and queries meet it.</summary>
    internal bool InPicture => !Doomed && !Destroyed && Node.InPicture;

    /// <summary>
    /// Whether a hook is due: it is live and not yet created or enabled, or enabled and no longer live.
    /// </summary>
    internal bool IsBehind => Node.IsLive ? !Created || Enabled != active : Enabled;

    internal void MakeReady()
    {
        IsReady = true;
        try
        {
            GetReady();
        }
        catch (Exception e)
        {
            Report.Failure(e, this);
        }
    }

    internal void Create()
    {
        if (Created || removed || !Node.IsLive)
            return;

        Created = true;
        try
        {
            Translate();
            OnCreated();
        }
        catch (Exception e)
        {
            Report.Failure(e, this);
        }
    }

    void Translate()
    {
        if (this is UILocalizationBase widget)
            UiResources.Current?.Translate(widget);
    }

    internal void Enable()
    {
        if (Enabled || !Created || removed || !IsLive)
            return;

        Enabled = true;
        Engine.Current!.Steps.Add(this);
        try
        {
            Join();
            OnEnabled();
        }
        catch (Exception e)
        {
            Report.Failure(e, this);
        }
    }

    internal void Disable()
    {
        if (!Enabled || IsLive)
            return;

        Enabled = false;
        Engine.Current!.Steps.Remove(this);
        try
        {
            Leave();
            OnDisabled();
        }
        catch (Exception e)
        {
            Report.Failure(e, this);
        }
    }

    /// <summary>Its tree has been renewed. One that was never live needs nothing: all its hooks are still to come.</summary>
    internal void Renew()
    {
        HadFirstStep = false;
        if (!Created || removed)
            return;

        try
        {
            if (Origin is not null) // else its texts are still the translated ones
                Translate();
            OnRenewed();
        }
        catch (Exception e)
        {
            Report.Failure(e, this);
        }
    }

    /// <summary>Calls <see cref="OnRemoved"/> once, and only when <see cref="OnCreated"/> has come.</summary>
    internal void Remove()
    {
        if (removed)
            return;

        removed = true;
        if (!Created)
            return;

        try
        {
            OnRemoved();
        }
        catch (Exception e)
        {
            Report.Failure(e, this);
        }
    }

    internal override void EndLife()
    {
        if (leaving)
            return;

        leaving = true;
        Disable();
        Remove();
        StopRoutines();
        Destroyed = true;
        Node.Forget(this);
    }
}
