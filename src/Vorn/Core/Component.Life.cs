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

    /// <summary>
    /// Its index in the engine's list of steps, so that leaving it needs no search; -1 if it is not in the list.
    /// </summary>
    internal int StepSlot = -1;

    /// <summary>Its index in the list of late steps, or -1.</summary>
    internal int LateSlot = -1;

    /// <summary>Its index in the list of one part of the engine, such as animation, or -1.</summary>
    internal int PartSlot = -1;

    internal ComponentKind? KnownKind;
    internal ComponentKind ClassKind => KnownKind ??= ComponentKind.Of(GetType());

    /// <summary>Its copy, while its tree is being copied.</summary>
    internal Component? Twin;

    /// <summary>The component of which this is a copy; null if it is no copy.</summary>
    internal Component? Origin;

    /// <summary>Before OnCreated of any component of the same new tree.</summary>
    internal virtual void GetReady() { }

    /// <summary>Right before OnEnabled: the place to join the lists of an engine part.</summary>
    internal virtual void Join() { }

    /// <summary>Right before OnDisabled.</summary>
    internal virtual void Leave() { }

    /// <summary>
    /// Called when a copy is renewed, before <see cref="OnRenewed"/> of any component: takes what the component runs
    /// back to its start, and drops what code has given to it besides its data.
    /// </summary>
    internal virtual void StartOver() { }

    /// <summary>
    /// False as soon as it, its node or one above waits for its destruction: then it is neither drawn nor met by
    /// physics queries.
    /// </summary>
    internal bool InPicture => !Doomed && !Destroyed && Node.InPicture;

    /// <summary>Whether OnCreated, OnEnabled or OnDisabled is due.</summary>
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

    /// <summary>
    /// Called after its tree was renewed. A component that was never live needs nothing: all its hooks are still to
    /// come.
    /// </summary>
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
