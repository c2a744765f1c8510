using System.Globalization;

namespace Orvel;

/// <summary>For developers: saves what a camera sees, frame by frame, without its background.</summary>
public sealed class ScreenCapture : Component
{
    const float LongestFrame = 0.02f;
    const int Idle = 9999;

    /// <summary>
    /// The output folder, relative to the content folder. Scripts and templates cannot write outside it.
    /// </summary>
    const string OutputFolder = "../TGA/";

    /// <summary>Seconds before the first frame.</summary>
    public float fCaptureDelay = 3;
    public int nCaptureStart;
    public int nCaptureCount = 1;
    public bool bDisablePostEffect;

    /// <summary>The beginning of each file's path, from the content folder; the frame's number follows it.</summary>
    public string sOutputPath = OutputFolder;
    public string sScriptCallAtStart = "";

    [NotData]
    public Texture? screenShotBlack;

    [NotData]
    public Texture? screenShotWhite;

    [NotData]
    public Texture? screenShotTrans;

    [NotData]
    public int nFrameIndex = Idle;

    int End => nCaptureStart + nCaptureCount;

    public void StartCapture()
    {
        nFrameIndex = 0;
        if (bDisablePostEffect && Node.Get<Camera>() != null)
        {
            var effects = new List<IImageEffect>();
            Node.GetAll(effects);
            foreach (var effect in effects)
                ((Component)effect).Active = false;
        }
        Clock.MaxDelta = LongestFrame; // saving takes long; the game must not leap ahead because of that
    }

    public void CaptureSkill() => CallAtStart("Battle.Cur:GetSelfPlayer():InvokeSkillChain(2);");

    public void CaptureAct() => CallAtStart("Battle.Cur:GetSelfPlayer():SetAction(201);");

    public void CaptureNPCAct() => CallAtStart("Battle.Cur:GetNPCBySerial(2011):SetAction(201);");

    void CallAtStart(string line) => sScriptCallAtStart = $"\r\nBattle.UI.Node.Active = false;\r\n{line}\r\n";

    protected override void OnStep()
    {
        if (nFrameIndex >= End)
            return;

        if (fCaptureDelay > 0)
        {
            fCaptureDelay -= Clock.Delta;
            return;
        }
        if (nFrameIndex == 0)
            ScriptMgr.Instance.ScriptDoString(sScriptCallAtStart, out _);
        nFrameIndex++;
        var camera = Node.Get<Camera>();
        if (nFrameIndex >= nCaptureStart && camera != null)
            Capture(camera);
        if (nFrameIndex >= End && camera != null)
            camera.Target = null;
    }

    void Capture(Camera camera)
    {
        screenShotBlack ??= ScreenSized();
        screenShotWhite ??= ScreenSized();
        screenShotTrans ??= ScreenSized();
        _RenderOneFrameWBGColor(camera, screenShotBlack, Color.Black);
        _RenderOneFrameWBGColor(camera, screenShotWhite, Color.White);
        _CalcTransparentOutput(screenShotBlack.Pixels!, screenShotWhite.Pixels!, screenShotTrans.Pixels!);
        string name = nFrameIndex.ToString("D3", CultureInfo.InvariantCulture);
        string folder = Path.GetFullPath(Path.Combine(Files.Content, OutputFolder));
        string path = Path.GetFullPath(Path.Combine(Files.Content, $"{sOutputPath}{name}.png"));
        if (path.StartsWith(folder, StringComparison.Ordinal))
            Files.Write(path, screenShotTrans.ToPng());
        else
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"ScreenCapture: \"{sOutputPath}\" is not inside {OutputFolder}");
    }

    internal static Texture ScreenSized() =>
        new(Draw.PixelWidth, Draw.PixelHeight, new byte[Draw.PixelWidth * Draw.PixelHeight * 4]);

    static void _RenderOneFrameWBGColor(Camera camera, Texture into, Color background)
    {
        camera.Clear = ClearKind.Color;
        camera.Background = background;
        camera.Target ??= new RenderTexture(into.Width, into.Height, 16, halfFloat: false);
        camera.Render();
        Draw.Read(camera.Target, into);
    }

    /// <summary>
    /// Calculates the colour and alpha of each pixel from the same picture over black and over white: where the
    /// background shows through, the two differ.
    /// </summary>
    internal static void _CalcTransparentOutput(ReadOnlySpan<byte> black, ReadOnlySpan<byte> white, Span<byte> output)
    {
        for (int i = 0; i < output.Length; i += 4)
        {
            int alpha = Math.Clamp(black[i] - white[i] + 255, 0, 255);
            for (int c = 0; c < 3; c++)
                output[i + c] = (byte)(alpha == 0 ? 0 : Math.Min((black[i + c] * 255 + alpha / 2) / alpha, 255));
            output[i + 3] = (byte)alpha;
        }
    }
}
