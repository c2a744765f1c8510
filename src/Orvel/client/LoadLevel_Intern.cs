namespace Orvel;

public partial class LoadLevel_Intern
{
    public int nProgress;
    public string sMsg = "";
}
