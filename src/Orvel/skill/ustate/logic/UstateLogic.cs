namespace Orvel;

/// <summary>
/// One thing that a ustate does. Logics are pooled and used again, so <see cref="Init"/> or <see cref="Start"/> has to
/// set every field. A restart of the ustate calls <see cref="Init"/>, but not <see cref="Start"/>.
/// </summary>
public abstract class UstateLogic
{
    public Ustate mOwner = null!;

    /// <summary>Its meaning depends on the kind: HP, a fraction, seconds, degrees.</summary>
    public float mValue;
    public UstateLogicConf mConf;

    public PlayerObj Player => mOwner.mPlayer;

    public virtual void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        mOwner = owner;
        mValue = value;
        mConf = conf;
    }

    public virtual void Start() { }

    public virtual void Update(float fTime) { }

    public virtual void Finish() { }

    /// <summary>
    /// Undoes what is to last only as long as the ustate. Unlike <see cref="Finish"/>, this is called however the
    /// ustate ends.
    /// </summary>
    public virtual void TakeBack() { }

    /// <summary>The ustate has started again, because it was added again.</summary>
    public virtual void RestartOnChanged() { }

    public virtual void OnChangeValue() { }

    /// <summary>Adds the logic's changes to the sums of all ustates, which are being computed from scratch.</summary>
    public virtual void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) { }

    /// <summary>The character was hit.</summary>
    public virtual void ProcBehit(PlayerHitResult hitres) { }

    /// <summary>The character hits; the damage may still be changed.</summary>
    public virtual void ProcHit(PlayerHitResult hitres) { }

    public virtual string GetValueText(string sFormat, float fValue) => _GetValueTextIntDefault(sFormat, fValue);

    /// <summary>
    /// Writes the value as a whole number. The format can contain "%" for a percentage, "-" to reverse the sign, and
    /// "+" for a plus before numbers that are not negative.
    /// </summary>
    public static string _GetValueTextIntDefault(string sFormat, float fValue)
    {
        decimal v = GameUtils.Digits(sFormat.Contains('-') ? -fValue : fValue);
        bool percent = sFormat.Contains('%');
        int n = int.CreateSaturating(Math.Floor(percent ? v * 100 : v));
        return (n >= 0 && sFormat.Contains('+') ? "+" : "") + n + (percent ? "%" : "");
    }

    /// <summary>Drops the references, so that a logic in its pool keeps nothing alive.</summary>
    internal void Forget()
    {
        mOwner = null!;
        mConf = default;
    }

    protected int ParamI(string name, int def = 0) => mConf.mParamSet?.SafeI(name, def) ?? def;

    protected float ParamF(string name, float def = 0) => mConf.mParamSet?.SafeF(name, def) ?? def;

    protected string ParamS(string name) => mConf.mParamSet?.GetS(name) ?? "";
}
