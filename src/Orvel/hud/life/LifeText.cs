namespace Orvel;

/// <summary>"120/400" on a label, written only when one of the numbers has changed.</summary>
struct LifeText()
{
    long current = -1;
    long greatest = -1;

    internal void Write(Label? label, float life, float lifeMax)
    {
        if (!label.IsAlive() || (current, greatest) == ((long)life, (long)lifeMax))
            return;

        current = (long)life;
        greatest = (long)lifeMax;
        label.Text = $"{current}/{greatest}";
    }
}
