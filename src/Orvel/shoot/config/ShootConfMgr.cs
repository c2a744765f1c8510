using System.Xml;

namespace Orvel;

/// <summary>The configurations of all projectiles, by id.</summary>
public sealed partial class ShootConfMgr
{
    const string File = "ShootConf";

    static ShootConfMgr? s_Instance;

    public Dictionary<int, ShootConf> mapConf { get; private set; } = [];

    static ShootConfMgr() => StaticState.Register(() => s_Instance = null);

    public ShootConfMgr() => Reload();

    public static ShootConfMgr Instance() => s_Instance ??= new();

    public ShootConf? GetPro(int id) => mapConf.GetValueOrDefault(id);

    /// <summary>
    /// Reads the configuration again. If the text is missing or broken, everything stays as it is. Projectiles in
    /// flight keep their old records.
    /// </summary>
    public void Reload()
    {
        if (ConfigMgr.Instance.TakeXml(File, "ShootConf.xml Error ") is { } doc)
            _InitData(doc);
    }

    void _InitData(XmlDocument doc)
    {
        var read = new Dictionary<int, ShootConf>();
        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "Shoot"))
        {
            try
            {
                var shoot = _ParseShoot(el);
                if (!read.TryAdd(shoot.idx, shoot))
                    LogMgr.LogError(LogMgr.LOG_FUNCTION, $"shoot conf dup:{shoot.idx}", true);
            }
            catch (Exception e)
            {
                LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{File} {el.GetAttribute("id")}: {e.Message}; it is left out");
            }
        }
        mapConf = read;
    }
}
