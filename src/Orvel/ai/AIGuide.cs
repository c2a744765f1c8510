namespace Orvel;

public partial class AIGuide : Component
{
    public string sTag = "";
    public string sParams = "";
}
