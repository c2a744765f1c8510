using Vorn;

namespace Orvel.Showcase;

/// <summary>Gives a small scene the game's texts, which the start-up script fills in otherwise.</summary>
static class GameTexts
{
    public static void Load()
    {
        ConfigMgr.Instance.LoadAssetBundle(Open("text"));
        ConfTableMgr.Instance.LoadAssetBundle(Open("table"));
        ConfAMgr.Instance.LoadAssetBundle(Open("act"));
        ConfChMgr.Instance.LoadAssetBundle(Open("audio"));
        foreach (var events in ConfChMgr.Instance.GetAllConfig())
            GameAudioMgr.Instance.LoadConfig(events);
    }

    static Bundle Open(string folder) => BundleUtils.BundleFromFile($"conf/{folder}.bytes", false)!;
}
