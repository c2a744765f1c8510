/*
 * Ties a bind name to a node and an animator, both null until set.
 */
namespace Orvel;

public partial class WeaponDropObjEffBind : Component
{
    public string sBindName = "";
    public Node? trBindPos;
    public Animator? antColor;
}
