-- What the client keeps loaded. It calls these functions by name: on the way into a stage or back to the login, and
-- when memory runs short.

MemoryGuardLua = {}

-- When the scene changes, effects, sounds and animation clips are released if they have not been used for this many
-- visits of the lobby. They stay that long because a stage is often played again.
local KEPT_VISITS = 2

local Resources = ScriptInterface.GameResource

local function forgetUpTo(visit)
  Resources.EffectResourceMgr:ClearResByMaxJumpNumber(visit)
  Resources.AudioResourceMgr:ClearResByMaxJumpNumber(visit)
  Resources.PlayerResMgr.mAnmClipResMgr:ClearResByMaxJumpNumber(visit)
  Resources.SceneResMgr:ClearRes()
end

function MemoryGuardLua.GCAtChangeScene()
  forgetUpTo(Lobby.nEnterLobbyTimes - KEPT_VISITS)
end

-- Called again and again while memory stays short. A battle keeps its characters: else the next wave would have to be
-- loaded in the middle of the fight.
function MemoryGuardLua.OnLowMemoryCallback()
  forgetUpTo(Lobby.nEnterLobbyTimes - 1)
  if not Battle.Cur then
    Resources.PlayerResMgr:ClearAllCacheOnGC()
  end
end
