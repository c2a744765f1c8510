namespace Orvel;

/// <summary>Authored on dropped weapons; nothing reads it.</summary>
public sealed class WeaponDropObjEffBind : Component
{
    public string sBindName = "";
    public Node? trBindPos;
    public Animator? antColor;
}
