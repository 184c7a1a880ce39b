namespace Mabbo.ZindleMeetsBabyMimbi;

// Peek-a-boo: somebody hides behind the pram, behind the armchair or among the toys on the shelf, and pops up again.
public sealed partial class EntertainingMimbiSceneController
{
    private const float hidingTime = 3.25f, turnTime = .25f, seenWithout = .66f, farthestLanding = 3, elbowRoom = 1.7f, oneStep = .9f;
    /// <summary>Until everybody has noticed where he will pop up.</summary>
    private const float oneLook = .25f;
    /// <summary>While somebody still stands there he stays hidden a little longer.</summary>
    private const float longestHiding = 8, bodyRoom = 1.3f;
    private static readonly Vector3 besideTheHood = new(-2.3f, .25f, 0), besideTheHandle = new(4.2f, .25f, 0);
    /// <summary>Not only whoever stands before him would be in the way, but also whoever stands right there.</summary>
    private static readonly Vector3 behindFace = new(0, 1.8f, 1);

    private bool isPeekABooOngoing;

    private void HiddenInPeekABooSpot(IAttachable item, AttachPoint place)
    {
        if (item is EntertainingMimbiTottle hider) StartRoutine(PeekABoo(hider, place));
    }

    private IEnumerator PeekABoo(EntertainingMimbiTottle hider, AttachPoint place)
    {
        // A finger that only carries him past takes him along.
        yield return Wait.While(() => hider.IsDragging && place.IsOccupiedBy(hider));
        if (!place.IsOccupiedBy(hider)) yield break;
        isPeekABooOngoing = true;
        ResetTimeout();
        mimbiTottle.Curious(pramHidePoint);
        AskForRoom();
        yield return place == pramHidePoint ? PramPeekABooRoutine(hider) : place == armchairHidePoint ? ArmchairPeekABooRoutine(hider)
            : ShelfPeekaBooRoutine(hider);
    }

    /// <summary>Nobody stands before whoever is about to pop up.</summary>
    private void AskForRoom()
    {
        foreach (var tottle in currentTottles) tottle.Get<TottleManners>()?.ClearTheView();
    }

    /// <summary>Meanwhile nobody stands where he will pop up.</summary>
    private IEnumerator PramPeekABooRoutine(EntertainingMimbiTottle hider)
    {
        var place = FindStage(hider);
        var stage = Scene.Create<StaysInSight>("Pops up here", place + behindFace);
        stage.half = 1.5f;
        try
        {
            yield return Wait.Seconds(oneLook);
            AskForRoom();
            yield return HideBehindPram(hider, place);
        }
        finally
        {
            stage.Transform.Destroy();
        }
    }

    /// <summary>Beside the hood, or on the other side if somebody stands there.</summary>
    private Vector3 FindStage(EntertainingMimbiTottle hider)
    {
        var behind = pramHidePoint.Transform.Position with { Y = hider.GroundLevel };
        var (left, right) = (Utils.InsidePicture(hider, behind + besideTheHood), behind + besideTheHandle);
        return IsSomebodyAt(left, hider) && !IsSomebodyAt(right, hider) && hider.CanStandAt(right) && hider.Get<TottleManners>()?.IsSeenAt(right) == true
            ? right : left;
    }

    private bool IsSomebodyAt(Vector3 place, EntertainingMimbiTottle hider) =>
        currentTottles.Exists(other => other != hider && (other.Transform.Position - place).XZ().Length() < bodyRoom);

    /// <summary>Whoever pushes the pram away uncovers him.</summary>
    private IEnumerator HideBehindPram(EntertainingMimbiTottle hider, Vector3 stage)
    {
        bool isUncovered = false;
        for (float time = oneLook; !isUncovered && pramHidePoint.IsOccupiedBy(hider); time += Time.StepSeconds)
        {
            if (time >= longestHiding || time >= hidingTime && !IsSomebodyAt(stage, hider)) break;
            isUncovered = Vector3.Distance(pramHidePoint.Transform.Position, hidePointReferenceTransform.Position) > seenWithout;
            yield return Wait.NextStep;
        }
        if (pramHidePoint.IsOccupiedBy(hider))
        {
            var place = isUncovered ? pramHidePoint.Transform.Position with { Y = hider.GroundLevel } : stage;
            pramWavePoint.Transform.Position = place;
            yield return PopUp(hider, pramHidePoint, pramWavePoint, yaw: place.X > mimbiTottle.Transform.Position.X ? 217 : 140, isFrightened: isUncovered);
        }
        else isUncovered = true;
        HandlePeekABooComplete(isUncovered);
    }

    private IEnumerator ArmchairPeekABooRoutine(EntertainingMimbiTottle hider)
    {
        // What he holds before him would come out through the back of the armchair.
        if (hider.IsHoldingTwoHandedProp) hider.PutEverythingDown();
        yield return StayHidden(hider, armchairHidePoint);
        bool isStillThere = armchairHidePoint.IsOccupiedBy(hider);
        if (isStillThere) yield return PopUp(hider, armchairHidePoint, armChairWavePoint, armChairWavePoint.Transform.EulerAngles.Y, isFrightened: false);
        var place = hider.Transform.Position;
        HandlePeekABooComplete(isInterrupted: !isStillThere);
        // There he would hardly be seen. First he laughs with the others.
        yield return Wait.Until(() => hider.IsIdle || hider.Transform.Position != place);
        if (isStillThere && hider.IsIdle && !hider.IsAttached && hider.Transform.Position == place)
            hider.JumpTo(FindLanding(hider, armchairJumpOutPoint), .4f, Utils.JumpCurve, curveMultiplier: 1.5f);
    }

    private IEnumerator ShelfPeekaBooRoutine(EntertainingMimbiTottle hider)
    {
        yield return StayHidden(hider, shelfhidePoint);
        if (shelfhidePoint.IsOccupiedBy(hider))
        {
            yield return Wait.Until(() => hider.IsIdle);
            if (hider.JumpTo(FindLanding(hider, shelfJumpOutPoint), .25f, Utils.JumpCurve, doOnComplete: () => hider.WhenIdle(() => hider.WaveAt())))
                hider.Detach();
        }
        HandlePeekABooComplete(isInterrupted: true);
    }

    /// <summary>Beside the baby and whoever stands there already, as the child sees them; where it is crowded, as far from them as there is room.</summary>
    private Vector3 FindLanding(EntertainingMimbiTottle hider, Transform spot)
    {
        MabboTottle[] others = [mimbiTottle, .. currentTottles.Where(tottle => tottle != hider)];
        var (best, most) = (spot.Position, 0f);
        // Beside the armchair the pram takes the front.
        foreach (float back in new[] { 0, oneStep })
            for (float way = 0; way < farthestLanding; way += .2f)
                foreach (float side in new[] { way, -way })
                {
                    var place = Utils.InsidePicture(hider, spot.Position.Add(x: side, z: back));
                    if (!hider.CanStandAt(place)) continue;
                    float room = others.Min(other => MathF.Abs(Utils.InSightLine(other.Transform.Position, place.Z).X - place.X));
                    if (room > elbowRoom) return place;
                    if (room > most) (best, most) = (place, room);
                }
        return best;
    }

    private static IEnumerator StayHidden(EntertainingMimbiTottle hider, AttachPoint place)
    {
        for (float time = 0; time < hidingTime && place.IsOccupiedBy(hider); time += Time.StepSeconds) yield return Wait.NextStep;
    }

    /// <summary>Here I am!</summary>
    private IEnumerator PopUp(EntertainingMimbiTottle hider, AttachPoint from, AttachPoint to, float yaw, bool isFrightened)
    {
        var (place, turn) = (to.Transform.Position, to.Transform.EulerAngles with { Y = yaw });
        to.Transform.SetPlace(from.Transform.Position, from.Transform.Rotation);
        hider.Detach();
        hider.AttachToPoint(to);
        to.MoveTo(place, turnTime, Ease.OutBack);
        to.RotateTo(turn, turnTime);
        if (isFrightened)
        {
            hider.PutEverythingDown();
            yield return hider.FreakWithBuilder();
        }
        else if (hider.IsHoldingProp) hider.WaveHolding();
        else yield return hider.WaveAtWithBuilder().SetTarget(mimbiPropWrapper);
        // Whoever has been found a moment before comes up laughing.
        yield return Wait.Until(() => hider.IsIdle || !to.IsOccupiedBy(hider));
        if (!to.IsOccupiedBy(hider)) yield break;
        hider.Detach();
        hider.Transform.Position = hider.Transform.Position with { Y = hider.GroundLevel };
    }

    private void HandlePeekABooComplete(bool isInterrupted)
    {
        isPeekABooOngoing = false;
        foreach (var prop in mimbiTottle.HeldProps.OfType<BaseProp>()) prop.Release();
        if (isInterrupted || !mimbiTottle.Freak(doAlways: EverybodyLaughs)) EverybodyLaughs();
    }

    private void EverybodyLaughs()
    {
        mimbiTottle.WhenIdle(() =>
        {
            mimbiTottle.Laugh();
            mimbiHeartController.GrowHeart();
            ResetTimeout();
        });
        foreach (var tottle in currentTottles) StartRoutine(LaughAlong(tottle));
    }

    private static IEnumerator LaughAlong(EntertainingMimbiTottle tottle)
    {
        // The child may just have pushed the pram behind somebody.
        yield return Wait.Seconds(oneLook);
        yield return tottle.Get<TottleManners>()!.StepOutOfTheView();
        tottle.WhenIdle(() => tottle.Laugh());
    }
}
