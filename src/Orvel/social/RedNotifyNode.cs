namespace Orvel;

/// <summary>Something that may wait for the player, and that red dots show.</summary>
public class RedNotifyNode
{
    public string key = "";

    public virtual void OnStart() { }

    public virtual bool IsOn(string? sParams) => false;
}
