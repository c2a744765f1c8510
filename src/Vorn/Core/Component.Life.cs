namespace Vorn;

// The engine's side of a component: when its hooks run. The engine's own components mostly override the internal hooks,
// so that classes derived from them are free to override the protected ones.
public abstract partial class Component
{
    /// <summary>
    /// False until <see cref="GetReady"/>, and again while renewing resets the data of a copy. As long as it is false,
    /// setters must neither look anything up nor notify, since other data may still be missing.
    /// </summary>
    internal bool IsReady;

    /// <summary>
    /// Whether its members are being set from a file or from its template, and not by the game. Only valid while
    /// <see cref="IsReady"/> is false.
    /// </summary>
    internal bool TakesData => !Node.IsInWorld || Origin?.Twin == this;

    /// <summary>OnCreated has begun.</summary>
    internal bool Created;

    /// <summary>OnEnabled has begun, and OnDisabled has not. False once the engine has closed.</summary>
    internal bool Enabled;
    internal bool HadFirstStep;
    internal bool WaitsForFirstStep;

    /// <summary>Its destruction is being carried out.</summary>
    bool leaving;
    bool removed;

    /// <summary>
    /// Its index in one of the lists of steps, so that it can be removed without a search; -1 if it is in none.
    /// </summary>
    internal int StepSlot = -1;

    /// <summary>Its index in one of the lists of late steps, or -1.</summary>
    internal int LateSlot = -1;

    /// <summary>
    /// Its index in the list of one area of the engine, such as <see cref="Engine.Players"/>; -1 if it is in none.
    /// </summary>
    internal int PartSlot = -1;

    internal ComponentKind? KnownKind;
    internal ComponentKind ClassKind => KnownKind ??= ComponentKind.Of(GetType());

    /// <summary>Its copy, while that is being made or renewed.</summary>
    internal Component? Twin;

    /// <summary>The component of which this is a copy; null if it is no copy.</summary>
    internal Component? Origin;

    /// <summary>
    /// Called before <see cref="OnCreated"/> of this component and of all that become live together with it. Called
    /// again when a copy is renewed.
    /// </summary>
    internal virtual void GetReady() { }

    /// <summary>Called right before <see cref="OnEnabled"/>, for example to add the component to a list.</summary>
    internal virtual void Join() { }

    /// <summary>Called right before <see cref="OnDisabled"/>.</summary>
    internal virtual void Leave() { }

    /// <summary>
    /// Called when a copy is renewed, before <see cref="OnRenewed"/> of any component. Resets what is running, such as
    /// an animation, and drops what code has added, such as the listeners of a tween.
    /// </summary>
    internal virtual void StartOver() { }

    /// <summary>
    /// False as soon as the component, its node or a node above is marked for destruction. From then on it is neither
    /// drawn nor found by physics queries.
    /// </summary>
    internal bool InPicture => !Doomed && !Destroyed && Node.InPicture;

    /// <summary>Whether OnCreated, OnEnabled, OnDisabled or a call of <see cref="WhenLive"/> is due.</summary>
    internal bool IsBehind => Node.IsLive ? !Created || Enabled != active || waiting is not null : Enabled;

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
        if (Node.IsLive)
            Wake();
    }

    /// <summary>
    /// Runs <see cref="OnCreated"/> now, unless it has run. To be called by a method that needs what OnCreated looks
    /// up, since the node may never have been live.
    /// </summary>
    protected internal void Wake()
    {
        if (Created || removed)
            return;

        if (!IsReady)
            MakeReady();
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
    /// Called after the whole tree has been renewed. Calls <see cref="OnRenewed"/> only if <see cref="OnCreated"/> was
    /// called before.
    /// </summary>
    internal void Renew()
    {
        HadFirstStep = false;
        waiting = null;
        if (!Created || removed)
            return;

        try
        {
            if (Origin is not null) // renewing has put back the template's texts
                Translate();
            OnRenewed();
        }
        catch (Exception e)
        {
            Report.Failure(e, this);
        }
    }

    /// <summary>Calls <see cref="OnRemoved"/>, but only once, and only if <see cref="OnCreated"/> was called.</summary>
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
