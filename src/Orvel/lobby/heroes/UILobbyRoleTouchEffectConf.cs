namespace Orvel;

/// <summary>Where the heroes of the lobby can be touched, and what they do then.</summary>
public sealed class UILobbyRoleTouchEffectConf : Singleton<UILobbyRoleTouchEffectConf>
{
    public sealed class BtnConf
    {
        public int cls;

        /// <summary>The zone's middle, in the space of the list of zones.</summary>
        public float x;
        public float y;

        /// <summary>Half the zone's width.</summary>
        public float extx;

        /// <summary>Half the zone's height.</summary>
        public float exty;
        public int depth;

        /// <summary>Numbers of acts, with commas between them.</summary>
        public string act = "";
    }

    public readonly List<BtnConf> lstTouchConf = [];

    public UILobbyRoleTouchEffectConf() => Parse();

    public void Parse()
    {
        lstTouchConf.Clear();
        foreach (var line in LocalTable.NewTableFromConfigFile("RoleTouch", false).lstLines)
            lstTouchConf.Add(
                new()
                {
                    cls = line.GetContentInt(0, 0),
                    x = line.GetContentFloat(1, 0),
                    y = line.GetContentFloat(2, 0),
                    extx = line.GetContentFloat(3, 0),
                    exty = line.GetContentFloat(4, 0),
                    depth = line.GetContentInt(5, 0),
                    act = line.GetContent(6),
                }
            );
    }

    public List<BtnConf> FindByCls(int cls) => lstTouchConf.FindAll(zone => zone.cls == cls);
}
