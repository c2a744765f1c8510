/*
 * Checks at each step for a new press of mouse button 0 or a first finger just put down, and plays
 * one shared effect there.
 */
namespace Orvel;

/// <summary>Plays an effect wherever the player taps.</summary>
public sealed class UIPlayEffectOnClick : Component
{
    public UIEffectObjSpawn? eff;

    protected override void OnStep()
    {
        if (Input.MouseDown(0))
            PlayAt(Input.Mouse);
        if (Input.TouchCount > 0 && Input.Touch(0) is { Phase: FingerPhase.Began } finger)
            PlayAt(finger.Position);
    }

    void PlayAt(Vector2 screen)
    {
        if (!eff.IsAlive())
            return;

        // Moved before it is played, so that it starts at the tap.
        eff.Node.Position = UIUtils.ScreenToWorld(new(screen, 0));
        eff.PlayEffect();
    }
}
