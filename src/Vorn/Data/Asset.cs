namespace Vorn;

/// <summary>Content that many objects share.</summary>
public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";

    /// <summary>The platform's copy goes with it.</summary>
    internal override void Release()
    {
        Destroyed = true;
        Engine.Current?.Platform.Forget(this);
    }
}

/// <summary>Any file without a kind of its own: scripts, tables, XML, messages.</summary>
public sealed class TextAsset : Asset
{
    public TextAsset(string name, byte[] bytes) { Name = name; Bytes = bytes; }
    public byte[] Bytes { get; }
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}
