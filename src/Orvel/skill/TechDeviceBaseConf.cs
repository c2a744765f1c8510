namespace Orvel;

/// <summary>Something that the tech ball says, with its picture and its sound.</summary>
public sealed class TechDeviceBaseConf
{
    public int idx, stage;
    public string content = "", effPath = "", audioPath = "", otherArgs = "";
}
