/*
 * Keeps login state in plain fields; the flags start false and the name empty.
 */
namespace Orvel;

public partial class PlatformTolva_Android_lumet : Component
{
    public bool bLoggedIn;
    public bool bIsAuthed;
    public bool bIsGuestUser;
    public string m_sLoginName = "";
}
