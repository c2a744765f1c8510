/*
 * Holds the icon, description, fly target and three effects (start, fly, arrive) for one function
 * type.
 */
namespace Orvel;

public partial class UIFuncSysOpen
{
    public Image? picIcon;
    public UITextLocalize? txtDesc;
    public UIEffectObjSpawn? efStart;
    public UIEffectObjSpawn? efFly;
    public UIEffectObjSpawn? efArrive;
    public int nFuncType;
    public Node? trDestFly;
}
