-- How battles look: the light of the stage on the fighters, the band of an ultimate, and the end of the first chapter.

local LIT = "state/lit"
local SHATTER = "screen/shatter"

BattleFeature("StageLight")

-- Collects the lights again. When the global light of the last stage goes, that of this stage does not take over by
-- itself.
function StageLight:OnSceneBuild()
  FakeLightMgr.Instance:RefreshFakeLightListFromScene()
end

function StageLight:Light(fighter)
  local effects = fighter.mActEffectMgr
  if effects and not effects:IsPlaying(LIT) then
    effects:StartMtrlEff(LIT)
  end
end

StageLight.OnNPCBuild = StageLight.Light
StageLight.OnPlayerMajorBuild = StageLight.Light
-- A hero loses his effects when the player switches to another one, so he is lit again when he comes back.
StageLight.OnPlayerSelfSet = StageLight.Light

-- Called by every hero's ultimate: a band with his face and name crosses the close-up.
function RolePubAct.ShowUltraBand(hero)
  Battle.UI:ShowUISkillEffect(FunctionParamSet.new("Type=Ultra;Cls=" .. hero.mOwner.RoleCls))
end

BattleFeature("KingsFall")

function KingsFall.Applies(battle)
  return battle.SceneIdx == Id.SCENE_ROOF
end

function KingsFall:OnBattleEnd(result)
  if result.win then
    local speed, ownLife = 1, 0
    ScriptInterface.SceneScriptInterface.PlayEfOverlay(SHATTER, speed, ownLife)
  end
end
