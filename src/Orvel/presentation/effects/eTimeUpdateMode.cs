namespace Orvel;

public enum eTimeUpdateMode
{
    component = 0,
    manual = 1,
}
