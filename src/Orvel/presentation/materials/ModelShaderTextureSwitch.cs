/*
 * Changes the shader and main texture of the renderer on this component's node, or swaps the whole
 * material and later puts the old one back. OnEnabled looks the renderer up, so until then the
 * methods change nothing.
 */
namespace Orvel;

/// <summary>Lets scripts change the shader and texture of its node's renderer.</summary>
public sealed class ModelShaderTextureSwitch : Component
{
    [Record]
    public struct ShaderAndTexture
    {
        public string? shader;
        public string? tex;
    }

    public ShaderAndTexture[] arState = [];
    Renderer? _rendCached;
    /// <summary>
    /// Holds what ResetMat puts back; null means that there is nothing to restore.
    /// </summary>
    Material? saveMat;

    protected override void OnEnabled() => _rendCached = Node.Get<Renderer>();

    Material? Own => _rendCached.IsAlive() ? _rendCached.Own : null;

    public void SwitchState(int nState)
    {
        if (nState < 0 || nState >= arState.Length || Own is not { } material)
            return;

        // A template may name only a texture.
        if (Shader.Find(arState[nState].shader ?? "") is { } shader)
            material.Shader = shader;
        // Reached even if the state names no shader or an unknown one; the material then keeps its
        // shader.
        material.MainTexture = TextureMgr.Instance.LoadTex(arState[nState].tex);
    }

    public void ChangeTexture(string id)
    {
        if (Own is { } material && TextureMgr.Instance.LoadTex(id) is { } texture)
            material.MainTexture = texture;
    }

    /// <summary>Replaces the renderer's material until <see cref="ResetMat"/>.</summary>
    public void SetTempMat(Material? material)
    {
        if (!_rendCached.IsAlive())
            return;

        saveMat = _rendCached.Shared;
        _rendCached.Own = material;
    }

    public void ResetMat()
    {
        if (saveMat == null || !_rendCached.IsAlive())
            return;

        _rendCached.Shared = saveMat;
        // Cleared so that a second call leaves the renderer alone.
        saveMat = null;
    }
}
