namespace Orvel;

/// <summary>How chat sounds and looks.</summary>
public static class ChatDef
{
    public const int AUDIO_SAMPLE_FREQ = 22050;

    static readonly Color yellow = new(1, 0.92156863f, 0.015686275f);
    public static Color clTextWorld = new(0, 0, 0), clNameWorld = new(0, 0, 0), clTextPersonal = new(0, 1, 1), clNamePersonal = new(0, 1, 1);
    public static Color clTextSelf = yellow, clNameSelf = yellow, clTextSystem = new(1, 0, 0), clNameSystem = new(1, 0, 0);
}
