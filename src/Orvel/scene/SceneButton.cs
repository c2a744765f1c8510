/*
 * Holds a scene button's event name, animator, collision solid and pressed flag.
 */
namespace Orvel;

public partial class SceneButton : Component
{
    public string sEvent = "";
    public Animator? antBtn;
    public Solid? mCol;
    public bool bPressed;
}
