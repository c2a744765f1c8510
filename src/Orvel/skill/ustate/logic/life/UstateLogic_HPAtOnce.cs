namespace Orvel;

/// <summary>
/// The base of what changes the HP once at the start of the ustate, and again at each restart.
/// </summary>
public abstract class UstateLogic_HPAtOnce : UstateLogic_HPBase
{
    protected abstract float Amount { get; }

    void _HPChange() => ApplyHP(Amount);

    public override void Start() => _HPChange();

    public override void RestartOnChanged() => _HPChange();
}
