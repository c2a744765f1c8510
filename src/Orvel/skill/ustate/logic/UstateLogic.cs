namespace Orvel;

/// <summary>
/// One thing that a ustate does. Logics are pooled and used again, so each kind has to set all that it keeps: in
/// <see cref="Init"/>, which is also called at each restart of the ustate, or in <see cref="Start"/>, which is not.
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

    /// <summary>Adds what the logic changes to a record that was just reset.</summary>
    public virtual void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) { }

    /// <summary>The character was hit.</summary>
    public virtual void ProcBehit(PlayerHitResult hitres) { }

    /// <summary>The character hits; the damage may still be changed.</summary>
    public virtual void ProcHit(PlayerHitResult hitres) { }

    public virtual string GetValueText(string sFormat, float fValue) => _GetValueTextIntDefault(sFormat, fValue);

    /// <summary>
    /// Writes a whole number. In the format, "%" makes it a percentage, "+" puts a plus before it unless it is
    /// negative, and "-" reverses its sign.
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
