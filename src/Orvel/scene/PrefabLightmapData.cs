/*
 * Stores two arrays of lightmap textures and a record per renderer. A record keeps the renderer's
 * lightmap index, offset and scale beside the original index and texture.
 */
namespace Orvel;

public partial class PrefabLightmapData : Component
{
    public PrefabLightmapData.RendererInfo[] m_RendererInfo = [];
    public Texture[] m_Lightmaps = [];
    public Texture[] m_Lightmaps2 = [];

    public partial struct RendererInfo
    {
        public Renderer? renderer;
        public int lightmapIndex;
        public Vector4 lightmapOffsetScale;
        public int originalLightmapIndex;
        public Texture? originalLightmap;
        public Texture? lightmap;
        public Texture? lightmap2;
    }
}
