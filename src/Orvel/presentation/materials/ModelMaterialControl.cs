namespace Orvel;

/// <summary>
/// Gives the parts of a model the look that the winning input asks for, or their own if there is no input.
/// </summary>
public abstract class ModelMaterialControl
{
    public readonly List<GameModelPart> lstParts = [];
    public IPlayerMaterialInput? mLastInput;
    public IPlayerMaterialInput? mCurInput;

    protected abstract ModelMaterialInputs Inputs { get; }

    public void Start() => RebuildPartList();

    public abstract void RebuildPartList();

    public void ProcEffectChange()
    {
        mLastInput = mCurInput;
        mCurInput = Inputs.GetTopMostInput();
        var appliers = PlayerMaterialEffectApplierManager.Instance;
        var applier = mCurInput == null ? appliers.mDefaultApplier : appliers.Get(mCurInput.EffectType());
        bool changed = mCurInput != mLastInput;
        for (int i = 0; i < lstParts.Count; i++)
            if (lstParts[i] is { bIsEffect: false } part && part.mRend.IsAlive())
                applier.ApplyEffect(part, mCurInput, changed);
    }

    /// <summary>Removes all inputs, including the default ones, and gives the model its own look.</summary>
    public void Reset()
    {
        Inputs.Reset();
        ProcEffectChange();
    }

    public void Destroy()
    {
        foreach (var part in lstParts)
            part.Release();
    }

    public int GetPartCount() => lstParts.Count;

    public GameModelPart? GetPartByIndex(int i) => i >= 0 && i < lstParts.Count ? lstParts[i] : null;
}
