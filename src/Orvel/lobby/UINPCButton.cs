namespace Orvel;

public partial class UINPCButton : Component
{
    public string ltxtName = "";
    public string ltxtDesc = "";
    public string ltxtFeature = "";
    public string ltxtMethod = "";
    public Image? imNPC;
    public RawImage? rimNPC;
    public RawImage? rimStand;
    public bool bPressed;
    public RoleNPCConfItem? conf;
    public int nNPCLvl;
}
