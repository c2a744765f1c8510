namespace Orvel;

/// <summary>A piece of scenery with baked light of its own, which it adds to the scene's.</summary>
public sealed class PrefabLightmapData : Component
{
    /// <summary>Which light map one renderer uses, and which area of it.</summary>
    [Record]
    public struct RendererInfo
    {
        public Renderer? renderer;

        /// <summary>Index into <see cref="m_Lightmaps"/>.</summary>
        public int lightmapIndex;
        public Vector4 lightmapOffsetScale;
    }

    public RendererInfo[] m_RendererInfo = [];

    /// <summary>The maps of the light's colour.</summary>
    public Texture?[] m_Lightmaps = [];

    /// <summary>The maps of the light's direction, in the same order; there may be fewer.</summary>
    public Texture?[] m_Lightmaps2 = [];

    protected override void OnCreated() => DoApplyLightMapData();

    public void DoApplyLightMapData() => ApplyLightmaps(m_RendererInfo, m_Lightmaps, m_Lightmaps2);

    /// <summary>
    /// Adds these maps to the scene's light maps, except those that the scene already has, and assigns each renderer
    /// its map.
    /// </summary>
    public static void ApplyLightmaps(RendererInfo[] infos, Texture?[] maps, Texture?[] dirs)
    {
        if (infos.Length == 0)
            return;

        var scene = Draw.LightMaps;
        int known = scene.Count;
        int[] places = new int[maps.Length];
        for (int i = 0; i < maps.Length; i++)
        {
            places[i] = known == 0 ? -1 : scene.FindLastIndex(known - 1, pair => pair.Color == maps[i]);
            if (places[i] >= 0)
                continue;

            places[i] = scene.Count;
            scene.Add(new() { Color = maps[i], Direction = i < dirs.Length ? dirs[i] : null });
        }
        foreach (var info in infos)
        {
            if (!info.renderer.IsAlive())
                continue;

            if ((uint)info.lightmapIndex >= (uint)places.Length)
            {
                LogMgr.LogError(
                    LogMgr.LOG_DEVELOPER,
                    $"{info.renderer.Node.Name}: there is no light map {info.lightmapIndex}"
                );
                continue;
            }
            info.renderer.LightMap = places[info.lightmapIndex];
            info.renderer.LightMapPlace = info.lightmapOffsetScale;
        }
    }
}
