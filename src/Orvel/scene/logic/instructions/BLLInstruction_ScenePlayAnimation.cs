namespace Orvel;

/// <summary>
/// Plays a state or a clip on all active parts of the stage that have a certain name. If it is running already, it goes
/// on; if it has ended, it starts again.
/// </summary>
public sealed class BLLInstruction_ScenePlayAnimation : BLLInstruction_Implement
{
    public override void DoStart()
    {
        if (SceneScriptInterface.ModelGetRoot()?.Node is not { } stage)
            return;

        var animators = new List<Animator>();
        var players = new List<ClipPlayer>();
        stage.AllBelow(animators);
        stage.AllBelow(players);
        foreach (var animator in animators)
            if (animator.Node.Name == Text(0))
                SceneScriptInterface.Play(animator, Text(1));
        foreach (var player in players)
            if (player.Node.Name == Text(0))
                player.Play(Text(1));
    }
}
