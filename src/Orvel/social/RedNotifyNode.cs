namespace Orvel;

/// <summary>Something that may wait for the player. Red dots show whether it does.</summary>
public class RedNotifyNode
{
    public string key = "";

    public virtual void OnStart() { }

    public virtual bool IsOn(string? sParams) => false;
}
