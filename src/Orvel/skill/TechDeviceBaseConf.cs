namespace Orvel;

/// <summary>One line that the tech ball can say, with its effect and its sound.</summary>
public sealed class TechDeviceBaseConf
{
    public int idx;
    public int stage;
    public string content = "";
    public string effPath = "";
    public string audioPath = "";
    public string otherArgs = "";
}
