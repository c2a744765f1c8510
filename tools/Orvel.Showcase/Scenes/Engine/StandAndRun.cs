using Vorn;

namespace Orvel.Showcase;

/// <summary>Switches between the clips "stand" and "run" every two seconds.</summary>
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
