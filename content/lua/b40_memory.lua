-- What the client keeps loaded. It calls these by name: at each change of scene, and when memory runs short.

MemoryGuardLua = {}

-- What was needed within this many visits of the lobby stays, since a stage is often played again.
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

-- Comes again while memory stays short. A fight keeps its characters: the next wave would have to be read in the
-- midst of it.
function MemoryGuardLua.OnLowMemoryCallback()
  forgetUpTo(Lobby.nEnterLobbyTimes - 1)
  if not Battle.Cur then
    Resources.PlayerResMgr:ClearAllCacheOnGC()
  end
end
