namespace Orvel;

public partial class TechDeviceBaseConf
{
    public int idx;
    public int stage;
    public string content = "";
    public string effPath = "";
    public string audioPath = "";
    public string otherArgs = "";
}
