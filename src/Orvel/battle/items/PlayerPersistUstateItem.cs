namespace Orvel;

/// <summary>A ustate that the hero keeps from stage to stage.</summary>
public sealed class PlayerPersistUstateItem
{
    public int idx;
    public float str;
    public int stack;
    public int nStartSceneSerial;
}
