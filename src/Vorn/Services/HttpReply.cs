namespace Vorn;

/// <summary>What one request comes to; filled by a transport on any thread, with Done set last.</summary>
public sealed class HttpReply
{
    public volatile bool Done;
    public string Error = "";
    public int Status;
    public float Progress;
    public byte[] Bytes = [];
}
