namespace Orvel;

/// <summary>A component for the templates of dropped weapons. Nothing reads it.</summary>
public sealed class WeaponDropObjEffBind : Component
{
    public string sBindName = "";
    public Node? trBindPos;
    public Animator? antColor;
}
