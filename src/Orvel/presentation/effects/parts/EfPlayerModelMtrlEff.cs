/*
 * Offers the effect's fields to the owning player's material control as one input. EffectStart
 * registers the effect, so oOwnerObject must be set before it runs. The getters read the fields at
 * each call, so they return animated values as they stand at that moment. For dissolve_wy,
 * _EffectUpdate also copies in the owner's position.
 */
namespace Orvel;

/// <summary>
/// An effect that changes the materials of the character's model. Its template animates the colours and values.
/// </summary>
public sealed class EfPlayerModelMtrlEff : EfObj, IPlayerMaterialInput
{
    public ePlayerMaterialEffectType mType;
    public int nPrior = 6;
    public Color cl0;
    public Color cl1;
    public Color cl2;
    public Color cl3;
    public float v0;
    public float v1;
    public float v2;
    public float v3;
    public float v4;
    public float v5;
    public float v6;
    public float v7;
    public Texture? tex;

    /// <summary>The owner's position, which only <see cref="ePlayerMaterialEffectType.dissolve_wy"/> needs.</summary>
    [NotData]
    public float[]? vInternal;

    Renderer? _CachedRenderer;

    /// <summary>The effect's own renderer, whose material a model can wear.</summary>
    public Renderer? GetRenderer()
    {
        // Looks again if none was found before or the cached one was destroyed; null if the node
        // has none.
        if (!_CachedRenderer.IsAlive())
            _CachedRenderer = Node.Get<Renderer>();
        return _CachedRenderer;
    }

    public Material? GetMaterial() => GetRenderer()?.Own;

    protected override void OnRenewed()
    {
        base.OnRenewed();
        // Zeroed so that a reused effect does not report its former owner's position; the empty
        // array is there because Array.Clear throws on null.
        Array.Clear(vInternal ?? []);
    }

    public override void EffectStart()
    {
        base.EffectStart();
        // With any other kind of owner, or a dead player, nothing is registered.
        if (oOwnerObject is PlayerEffectMgr { mPlayer: { } player } && player.IsAlive())
            player.mPlayerMtrlCtrl?.mMInput.RegInput(this);
    }

    public override void _EffectUpdate(float fDeltaRealTime, float fTimeScale)
    {
        base._EffectUpdate(fDeltaRealTime, fTimeScale);
        if (mType != ePlayerMaterialEffectType.dissolve_wy)
            return;

        // The position fills indexes 0 to 2 and the other five stay 0.
        vInternal ??= new float[8];
        if (oOwnerObject.IsAlive())
            oOwnerObject.Node.Position.CopyTo(vInternal);
    }

    public string Name() => "";

    public int Priority() => nPrior;

    /// <summary>
    /// Hiding the node takes this input out of the choice without unregistering it.
    /// </summary>
    public bool Enabled() => this.IsAlive() && Node.IsLive;

    public float Duration() => fLifeSpan;

    public float Time() => fTimeEllaps;

    public int EffectType() => (int)mType;

    public Color GetColor(int i) =>
        i switch
        {
            0 => cl0,
            1 => cl1,
            2 => cl2,
            3 => cl3,
            _ => Color.White,
        };

    public float GetValue(int i) =>
        i switch
        {
            0 => v0,
            1 => v1,
            2 => v2,
            3 => v3,
            4 => v4,
            5 => v5,
            6 => v6,
            7 => v7,
            _ => 0,
        };

    public float GetInternalValue(int i) => vInternal != null && i >= 0 && i < vInternal.Length ? vInternal[i] : 0;

    public Texture? GetTexture(int i) => tex;
}
