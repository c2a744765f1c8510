namespace Orvel.Packing;

/// <summary>
/// Has the game read its acts and texts. What its readers complain of is a fault, and so is what they never ask for: a
/// misspelt element or attribute.
/// </summary>
sealed class Unread(Sources sources, Problems problems)
{
    /// <summary>The texts, and what reads each of them. Ustates come first, since hits name their tags.</summary>
    static readonly (string Text, Action Read)[] readers =
    [
        ("Ustate", () => UstateConfigMgr.Instance.ReloadConf()),
        ("HitPro", () => PlayerHitProMgr.Instance().Reload()),
        ("ShootConf", () => ShootConfMgr.Instance().Reload()),
        ("BornEffect", () => _ = new PlayerBornEffectConfMgr()),
        ("DieEffect", () => PlayerDieEffectConfMgr.Instance.ReloadConfig()),
        ("SceneObjConf", () => _ = new SceneObjConfMgr()),
        ("WeaponAct", () => WeaponActConfMgr.Instance.ReloadConf()),
        ("PetAct", () => PetConfMgr.Instance.ReloadConf()),
        ("ClientSettings", ClientSettings.LoadConf),
    ];

    public void Run()
    {
        string[] texts = [.. sources.Documents("text")];
        foreach (var (text, read) in readers)
            if (texts.Contains($"text/{text}.xml"))
                Check($"text/{text}.xml", ConfigMgr.Instance, read);
        foreach (string file in sources.Documents("act"))
            Check(
                file,
                ConfAMgr.Instance,
                () => PlayerActConfMgr.Instance.PreloadActConf(Path.GetFileNameWithoutExtension(file), true)
            );
    }

    void Check(string file, ConfTextMgr texts, Action read)
    {
        var documents = new List<WatchedXml>();
        var usual = Xml.NewDocument;
        Xml.NewDocument = () =>
        {
            documents.Add(new WatchedXml { XmlResolver = null });
            return documents[^1];
        };
        var bundle = new BundleWriter().Add(Path.GetFileName(file), sources.Text(file));
        texts.LoadAssetBundle(Bundle.Open(bundle.ToBytes(), file));
        problems.While(file, read);
        Xml.NewDocument = usual;
        foreach (var (line, what) in documents.SelectMany(one => one.Unread()))
            problems.Add($"{file}:{line}", $"the game does not read {what}");
    }
}
