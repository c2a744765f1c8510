/*
 * Tells what a SoundCommand does to the voice it names.
 */
namespace Vorn;

public enum SoundAction
{
    Play,
    Halt,
    Seek,
    Volume,
    Pitch,
    Loop,
}
