using Vorn;

namespace Orvel.Showcase;

/// <summary>Changes between the two clips every few seconds.</summary>
sealed class StandAndRun : Component
{
    protected override void OnFirstStep()
    {
        ClipPlayer player = Node.Get<ClipPlayer>()!;
        bool runs = false;
        Every(
            2,
            2,
            () =>
            {
                runs = !runs;
                player.Blend(runs ? "run" : "stand", 0.25f);
            }
        );
    }
}
