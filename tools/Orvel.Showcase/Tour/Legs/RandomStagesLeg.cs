using Orvel.Desktop;

namespace Orvel.Showcase;

/// <summary>Random input in every stage.</summary>
sealed class RandomStagesLeg : RandomLeg
{
    const int Actions = 150;
    const int Energy = 30;

    static readonly int[] stages = [TileMarket, KilnYard, BeaconRoof, NightFair, KilnHeart, Practice];

    public override string Language => Game.Chinese;

    public override IEnumerable<object> Play()
    {
        yield return Arrive();
        for (int round = 0; round < Rounds; round++)
        {
            // Kiln Heart can be won twice a day. After that it is closed, unless the player buys more tickets.
            foreach (int stage in stages.Where(stage => stage != KilnHeart || round == 0))
            {
                yield return HaveItem(Codes.ITEM_STRENGTH, Energy);
                yield return EnterStage(stage);
                yield return Fiddle(Actions);
                yield return GoHome();
            }
        }
    }
}
