namespace Orvel;

/// <summary>Who steps an effect: the engine ("component") or its owner ("manual").</summary>
public enum eTimeUpdateMode
{
    component = 0,
    manual = 1,
}
