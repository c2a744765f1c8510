/*
 * Triggers the sound named in parameter 0, passing 1 as str when parameter 1 is empty.
 */
namespace Orvel;

/// <summary>Plays a sound.</summary>
public sealed class BLLInstruction_AudioEvent : BLLInstruction_Implement
{
    public override void DoStart() =>
        GameAudioMgr.Instance.Trigger(Text(0), new() { str = Text(1) == "" ? 1 : Float(1) }, true);
}
