namespace Orvel;

/// <summary>Something that the tech ball says, with its picture and its sound.</summary>
public sealed class TechDeviceBaseConf
{
    public int idx;
    public int stage;
    public string content = "";
    public string effPath = "";
    public string audioPath = "";
    public string otherArgs = "";
}
