namespace Vorn;

/// <summary>
/// The progress and result of one request. The transport fills it in, on any thread, and sets Done last.
/// </summary>
public sealed class HttpReply
{
    public volatile bool Done;
    public string Error = "";
    public int Status;
    public float Progress;
    public byte[] Bytes = [];
}
