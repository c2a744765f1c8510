namespace Orvel.Packing;

// Screens, and the sheets of their sprites.
sealed partial class Previews
{
    /// <summary>Takes pictures of the screens of a bundle, and also shows most of what they hide at first.</summary>
    void Screens(string name)
    {
        UIResLoader.CreateInstance();
        var templates = new List<Node>();
        Open("ui/" + name).LoadAll(templates);
        foreach (var template in templates)
            Take(
                $"screen-{name}-{template.Name}",
                () =>
                {
                    var eye = new Node("Camera").Add<Camera>()!;
                    eye.Background = Color.Lerp(Palette.Night, Palette.Dusk, 0.5f);
                    eye.Ortho = true;
                    eye.OrthoSize = 5;
                    var canvas = new Node("Canvas") { Active = false };
                    canvas.Add<CanvasFit>();
                    canvas.Add<Canvas>()!.Camera = eye;
                    canvas.Active = true;
                    Show(Node.Spawn(template, canvas)!);
                }
            );
    }

    /// <summary>Activates a tree, except for the nodes that would cover the rest.</summary>
    static void Show(Node node)
    {
        if (node.Name is "OK" or "Picture" or "Black" or "Splash")
            return;

        node.Active = true;
        for (int i = 0; i < node.ChildCount; i++)
            Show(node.Child(i));
    }

    /// <summary>Saves the sheets of sprites that code paints, on a grey background.</summary>
    void Sheets()
    {
        foreach (string bundle in BundlesIn("atlas"))
        {
            string name = "sheet-" + bundle;
            if (!name.Contains(only))
                continue;

            if (Open("atlas/" + bundle).Load<Texture>("sheet") is { } sheet)
                Save(name, OnGrey(sheet));
        }
    }

    static Texture OnGrey(Texture sheet)
    {
        const int Grey = 110;
        const int Opaque = 255;
        byte[] pixels = (byte[])sheet.Pixels!.Clone();
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            for (int channel = i; channel < i + 3; channel++)
                pixels[channel] = (byte)(pixels[channel] * alpha / Opaque + Grey * (Opaque - alpha) / Opaque);
            pixels[i + 3] = Opaque;
        }
        return new Texture(sheet.Width, sheet.Height, pixels);
    }
}
