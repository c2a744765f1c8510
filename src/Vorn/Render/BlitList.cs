namespace Vorn;

/// <summary>
/// A list of copies from texture to texture, which may go through temporary textures. While it is in a camera's
/// <see cref="Camera.AfterTransparent"/>, it runs each time that the camera has rendered.
/// </summary>
public sealed class BlitList
{
    /// <summary>Given as the source of a copy, stands for the picture that the camera has just rendered.</summary>
    public const string Picture = "";

    readonly record struct Temp(string Name, int Width, int Height, bool Smooth);

    readonly record struct Step(string From, string? ToName, RenderTexture? To, Material? Through);

    readonly List<Temp> temps = [];
    readonly List<Step> steps = [];

    public string Name { get; set; } = "";

    /// <summary>
    /// Adds a temporary texture, for the copies to use by its name. It exists only while the list runs.
    /// </summary>
    public void AddTarget(string name, int width, int height, bool smooth) =>
        temps.Add(new Temp(name, width, height, smooth));

    public void Copy(string from, string to, Material? through = null) => steps.Add(new Step(from, to, null, through));

    public void Copy(string from, RenderTexture to, Material? through = null) =>
        steps.Add(new Step(from, null, to, through));

    /// <summary>Called by the platform when the camera's picture is complete.</summary>
    public void Run(Texture picture)
    {
        var targets = new RenderTexture[temps.Count];
        for (int i = 0; i < targets.Length; i++)
            targets[i] = new RenderTexture(temps[i].Width, temps[i].Height, 0, false)
            {
                Name = temps[i].Name,
                Smooth = temps[i].Smooth,
            };
        foreach (var step in steps)
        {
            var from = step.From == Picture ? picture : Find(targets, step.From);
            var to = step.To ?? Find(targets, step.ToName!);
            if (from is null || to is null)
                Report.Error($"blit list {Name}: no target {(from is null ? step.From : step.ToName)}");
            else
                Draw.Copy(from, to, step.Through);
        }
        foreach (var target in targets)
            target.Release();
    }

    static RenderTexture? Find(RenderTexture[] targets, string name) => Array.Find(targets, t => t.Name == name);
}
