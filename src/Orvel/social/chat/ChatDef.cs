namespace Orvel;

/// <summary>The chat's sample rate, system channel and colours.</summary>
public static class ChatDef
{
    public const int AUDIO_SAMPLE_FREQ = 22050;

    /// <summary>The channel on which the server itself writes into the world chat.</summary>
    public const int SystemChannel = 1001;

    static readonly Color yellow = new(1, 0.92156863f, 0.015686275f);
    public static Color clTextWorld = new(0, 0, 0);
    public static Color clNameWorld = new(0, 0, 0);
    public static Color clTextPersonal = new(0, 1, 1);
    public static Color clNamePersonal = new(0, 1, 1);
    public static Color clTextSelf = yellow;
    public static Color clNameSelf = yellow;
    public static Color clTextSystem = new(1, 0, 0);
    public static Color clNameSystem = new(1, 0, 0);
}
