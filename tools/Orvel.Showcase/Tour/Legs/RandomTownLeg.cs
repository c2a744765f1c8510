/*
 * Opens the lobby's buttons one after another, fiddles at random behind each and goes home, as
 * often as Rounds says. The buttons are counted and looked up anew for each door, since the
 * fiddling may have changed the lobby. Prepare must have run before, as it sets Rounds and the
 * random source.
 */
namespace Orvel.Showcase;

/// <summary>Random input behind every button of the lobby.</summary>
sealed class RandomTownLeg : RandomLeg
{
    const int Actions = 30;

    public override IEnumerable<object> Play()
    {
        yield return Arrive();
        for (int round = 0; round < Rounds; round++)
        {
            for (int door = 0; door < Buttons().Count; door++)
            {
                var button = Buttons()[door];
                yield return Tap(button.Name, () => button);
                yield return Pause(0.5f);
                yield return Fiddle(Actions);
                yield return GoHome();
            }
        }
    }
}
