/*
 * Makes a character glow while its armour level calls for it. Enabled reads the level from the
 * player and caches it, DoUpdate runs the pulse clock, and GetColor picks the gradient by the
 * cached level.
 */
namespace Orvel;

/// <summary>The glow of super armour: yellow at level 10, and for NPCs also red at level 7.</summary>
public sealed class PlayerMaterialInput_Bati(PlayerObj? player) : IPlayerMaterialInput
{
    public const int nRedBatiStart = 7;
    public const int nYellowBatiStart = 10;

    public readonly PlayerObj? mPlayer = player;
    public float fTime;
    public float fGradientLoopTime = 1;

    /// <summary>The armour level at the last call of <see cref="Enabled"/>.</summary>
    public int nBatiCached;
    readonly Gradient mColorYellow = Pulse(212, 208, 47, 106, 104, 27);
    readonly Gradient mColorRed = Pulse(200, 10, 0, 100, 5, 0);

    static Gradient Pulse(float r, float g, float b, float dimR, float dimG, float dimB)
    {
        // The channels are given from 0 to 255 and scaled to 0 to 1, so 212 becomes about 0.83.
        Color bright = new(r / 255, g / 255, b / 255);
        Color dim = new(dimR / 255, dimG / 255, dimB / 255);
        var pulse = new Gradient();
        pulse.SetKeys([(0, bright), (0.25f, dim), (0.5f, bright)], [(0, 1)]);
        return pulse;
    }

    public void DoUpdate(float tm)
    {
        // Restarts from 0 after a pause, so each glow begins bright.
        fTime = Enabled() ? fTime + tm : 0;
        // Drops the excess: 0.98 + 0.05 gives 1.03, which becomes 0 and not 0.03.
        if (fTime > fGradientLoopTime)
            fTime = 0;
    }

    public string Name() => "Bati";

    public int Priority() => 10;

    public float Duration() => 999;

    public float Time() => fTime;

    public int EffectType() => (int)ePlayerMaterialEffectType.rimlit_solid;

    public float GetValue(int i) => 2;

    public bool Enabled()
    {
        if (!mPlayer.IsAlive())
            return false;

        // Stored before the test, because GetColor depends on it.
        nBatiCached = (int)mPlayer.GetBatiLevel();
        return nBatiCached == nYellowBatiStart || (nBatiCached == nRedBatiStart && mPlayer.IsNPC());
    }

    /// <summary>
    /// Index 0 is the fixed grey body colour; other indexes give the pulsing colour, which the
    /// rimlit_solid applier asks for as index 1.
    /// </summary>
    public Color GetColor(int i) =>
        i == 0 ? new(0.6f, 0.6f, 0.6f)
        : nBatiCached == nYellowBatiStart ? mColorYellow.At(fTime)
        : nBatiCached == nRedBatiStart ? mColorRed.At(fTime)
        : Color.White;
}
