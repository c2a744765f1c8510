namespace Orvel;

/// <summary>A thing in the scene that can be pressed.</summary>
public sealed class SceneButton : Component
{
    public delegate void CBOnclick(SceneButton button, string ev);

    public string sEvent = "";
    public Animator? antBtn;
    public Solid? mCol;

    /// <summary>A handler for presses of the button. The client itself never calls it.</summary>
    public CBOnclick? cbEvent;
    public bool bPressed { get; set; }

    protected override void OnCreated() => GameUtils.PlayAnimator(antBtn, "Up", 1);

    public void OnPressDown() => Play("Down");

    public void OnPressUp() => Play("Up");

    public void ResetPressToUp() => Play("Idle");

    void Play(string state)
    {
        if (antBtn.IsAlive())
            antBtn.Play(state);
    }
}
