using System.IO.Compression;
using System.Text;

namespace Orvel.Tests;

/// <summary>
/// The base of tests that touch static state. Each test gets an engine without a window, folders of its own, and a
/// client whose static state is reset.
/// </summary>
public abstract class CleanState : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orvel-test-").FullName;
    protected readonly Engine engine;
    protected readonly LogLines log = new();

    protected CleanState()
    {
        StaticState.ResetAll();
        engine = new(
            new()
            {
                Platform = new NullPlatform(),
                Components = [typeof(LuaNode).Assembly],
                Data = Path.Combine(folder, "data"),
                Content = Path.Combine(folder, "content"),
                Layers = GameEngine.LayerNames,
            }
        );
        Report.Sink = log;
        FillConfig();
        Files.Write(
            Path.Combine(Files.Content, "install.json"),
            """{"bundle_key":"0123456789abcdef","bundle_vector":"1032547698badcfe","log_key":"secret","log_url":"https://logs/v1/log/add"}"""u8.ToArray()
        );
    }

    /// <summary>
    /// The client logs an error when one of these tables is missing, so tests have at least an empty one.
    /// </summary>
    static readonly string[] always = ["SceneCateClient", "SceneChapter", "SceneAttrClient"];

    /// <summary>
    /// Fills the four text folders with these texts, by name. Call it before the class that reads a text is first used.
    /// </summary>
    protected static void FillConfig(params (string Name, string Text)[] texts)
    {
        var bundle = Texts([
            .. always.Where(name => !texts.Any(text => text.Name == name)).Select(name => (name, "")),
            .. texts,
        ]);
        foreach (
            ConfTextMgr folder in (ConfTextMgr[])
                [ConfigMgr.Instance, ConfTableMgr.Instance, ConfAMgr.Instance, ConfChMgr.Instance]
        )
            folder.LoadAssetBundle(bundle);
    }

    protected static Bundle Texts(params (string Name, string Text)[] texts) =>
        Bundle.Open(Zip([.. texts.Select(text => (text.Name + ".txt", text.Text))]), "texts")!;

    /// <summary>The bytes of a bundle.</summary>
    protected static byte[] Zip(params (string File, string Text)[] files) =>
        Zip([.. files.Select(file => (file.File, Encoding.UTF8.GetBytes(file.Text)))]);

    protected static byte[] Zip(params (string File, byte[] Content)[] files)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (file, content) in files)
                using (var entry = zip.CreateEntry(file).Open())
                    entry.Write(content);
        return bytes.ToArray();
    }

    public virtual void Dispose()
    {
        engine.Dispose();
        StaticState.ResetAll();
        HttpCall.Transport = null!;
        TcpLink.Transport = null!;
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }
}
