/*
 * Holds an act's numbers and names; the strings start empty, not null.
 */
namespace Orvel;

public partial class ActBaseC
{
    public int cls;
    public string name = "";
    public string behitaudio = "";
    public float fAutoAttackRadius;
    public float fMoveSpeed;
    public float fMoveFastSpeed;
}
