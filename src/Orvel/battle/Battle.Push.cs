using System.Diagnostics.CodeAnalysis;

namespace Orvel;

// Characters who overlap push each other apart, with the same strength in every logic frame. The heavier one moves
// less.
public partial class Battle
{
    /// <summary>Characters do not push each other if one stands more than this many metres above the other.</summary>
    const float SameFloorHeight = 1;

    void _PlayerInterCollisionTick()
    {
        if (mPlayerManager?.lstPlayers is not { } roster)
            return;

        for (int i = 0; i < roster.Count; i++)
        {
            var one = roster[i].mPlayerObj;
            if (!CanBePushed(one))
                continue;

            for (int j = i + 1; j < roster.Count; j++)
            {
                var other = roster[j].mPlayerObj;
                if (CanBePushed(other))
                    PushApart(one, other);
            }
        }
    }

    static bool CanBePushed([NotNullWhen(true)] PlayerObj? character)
    {
        if (!character.IsAlive() || !character.IsValid() || character.mStateMgr is not { } states)
            return false;

        bool isOnItsFeet = !states.IsOffGround() && !states.IsLieState();
        return isOnItsFeet && character.mUstateMgr?.mUstateAttr is not { bNoInterPlayerCollision: true };
    }

    static void PushApart(PlayerObj one, PlayerObj other)
    {
        var way = other.GetPos() - one.GetPos();
        if (MathF.Abs(way.Y) > SameFloorHeight)
            return;

        way.Y = 0;
        float reach = (other.GetRadius() + one.GetRadius()) * ClientSettings.fInterCollisionPlayerScale;
        if (way.LengthSquared() >= reach * reach)
            return;

        // Two characters at the very same point part along x.
        float length = way.Length();
        var direction = length > 0 ? way / length : Vector3.UnitX;
        float oneMass = one.GetCollideMass();
        float otherMass = other.GetCollideMass();
        var pushPerMass = direction * (ClientSettings.fInterCollisionStr / (oneMass + otherMass));
        if (one.mAttr is not { bFixPosition: true })
            one.AddMove(pushPerMass * -otherMass);
        if (other.mAttr is not { bFixPosition: true })
            other.AddMove(pushPerMass * oneMass);
    }
}
