namespace Orvel;

/// <summary>Hides an object and shows it again after some seconds.</summary>
public sealed class AutoOpen : Component
{
    public float fDelay = 1;
    public Node? goTarget;

    protected override void OnFirstStep()
    {
        if (!goTarget.IsAlive())
            return;

        goTarget.Active = false;
        Run(Open(goTarget));
    }

    IEnumerator<Wait> Open(Node target)
    {
        yield return Wait.Seconds(fDelay);
        target.Active = true;
    }
}
