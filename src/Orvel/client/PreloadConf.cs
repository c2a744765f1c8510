namespace Orvel;

public partial class PreloadConf : Singleton<PreloadConf>
{

    public partial class PubEffGroup
    {
        public List<PreloadConf.ResPreloadLine> lstPubEff = [];
    }

    public partial struct ResPreloadLine
    {
        public int nResType;
        public string? sRes;
    }
}
