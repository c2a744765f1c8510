namespace Orvel;

/// <summary>
/// For developers: saves the screen soon after the component becomes active, and deletes the file when it becomes
/// inactive.
/// </summary>
public sealed class CaptureShot : Component
{
    const float Delay = 0.5f;

    static string FileName => Path.Combine(Files.Data, "Screenshot.png");

    protected override void OnEnabled() => Run(Shoot());

    protected override void OnDisabled()
    {
        StopRoutines();
        File.Delete(FileName);
    }

    static IEnumerator<Wait> Shoot()
    {
        yield return Wait.Seconds(Delay);
        yield return Wait.FrameEnd;
        var picture = ScreenCapture.ScreenSized();
        Draw.Read(null, picture);
        Files.Write(FileName, picture.ToPng());
    }
}
