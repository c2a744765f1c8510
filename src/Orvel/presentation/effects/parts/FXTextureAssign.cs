namespace Orvel;

/// <summary>
/// Sets the shaders, textures and render queues of its node's materials when it first runs, and then removes itself.
/// </summary>
public sealed class FXTextureAssign : Component
{
    [Record]
    public sealed class TexInfo
    {
        /// <summary>A texture property of the shader.</summary>
        public string ProName = "";

        /// <summary>The texture's name for <see cref="TextureMgr"/>.</summary>
        public string TexName = "";
    }

    public const int m_iNumMat = 3;
    public const int m_iNumTex = 3;

    /// <summary>The textures: three for each material, one material after the other.</summary>
    public TexInfo?[] MatTex = new TexInfo?[m_iNumMat * m_iNumTex];
    public string[] arShaderName = new string[m_iNumMat];

    /// <summary>The render queue of each material; 0 leaves it its own.</summary>
    public int[] arRenderQ = new int[m_iNumMat];

    protected override void OnFirstStep()
    {
        ApplyDataToMaterial();
        Engine.Destroy(this);
    }

    /// <summary>
    /// Applies the settings to the shared materials. So all other objects with these materials change too.
    /// </summary>
    public void ApplyDataToMaterial()
    {
        if (Node.Get<Renderer>() is not { } renderer)
            return;

        var materials = renderer.SharedAll;
        for (int layer = 0; layer < Math.Min(materials.Length, m_iNumMat); layer++)
        {
            if (materials[layer] is not { } material)
                return;

            if (Shader.Find(arShaderName.ElementAtOrDefault(layer) ?? "") is { } shader)
                material.Shader = shader;
            for (int i = 0; i < m_iNumTex; i++)
            {
                if (GetTexInfo(layer, i) is not { TexName.Length: > 0 } info)
                    continue;
                if (TextureMgr.Instance.GetShared(info.TexName) is { } texture)
                    material.Set(Shader.Id(info.ProName), texture);
            }
            if (arRenderQ.ElementAtOrDefault(layer) is > 0 and var queue)
                material.Queue = queue;
        }
    }

    /// <summary>
    /// Notes the texture for a shader property of one material; <see cref="ApplyDataToMaterial"/> applies it. False if
    /// the material has no room for another property, or if <paramref name="iMatLayer"/> is out of range.
    /// </summary>
    public bool SetTexInfo(int iMatLayer, string pro, string name)
    {
        if (iMatLayer is < 0 or >= m_iNumMat)
            return false;

        for (int i = iMatLayer * m_iNumTex; i < (iMatLayer + 1) * m_iNumTex; i++)
        {
            var info = MatTex[i] ??= new();
            if (info.ProName != pro && !string.IsNullOrEmpty(info.ProName))
                continue;

            info.ProName = pro;
            info.TexName = name;
            return true;
        }
        return false;
    }

    public void SetMatShaderAndQ(int iMatLayer, string sShader, int nQueue)
    {
        if (iMatLayer is < 0 or >= m_iNumMat)
            return;

        arShaderName[iMatLayer] = sShader;
        arRenderQ[iMatLayer] = nQueue;
    }

    public TexInfo? GetTexInfo(int iMatLayer, int iIndex) =>
        iMatLayer is >= 0 and < m_iNumMat && iIndex is >= 0 and < m_iNumTex
            ? MatTex.ElementAtOrDefault(iMatLayer * m_iNumTex + iIndex)
            : null;

    public TexInfo? GetTexInfoByName(int iMatLayer, string sPropName)
    {
        for (int i = 0; i < m_iNumTex && !string.IsNullOrEmpty(sPropName); i++)
            if (GetTexInfo(iMatLayer, i) is { } info && info.ProName == sPropName)
                return info;
        return null;
    }
}
