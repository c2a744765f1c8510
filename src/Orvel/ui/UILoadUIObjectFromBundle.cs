/*
 * Names a bundle and a resource in it; both names start empty.
 */
namespace Orvel;

public partial class UILoadUIObjectFromBundle : Component
{
    public string sBundle = "";
    public string sResInBundle = "";
}
